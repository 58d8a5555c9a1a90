/*
 * Presses a control and records its place in the scene at each frame until the expected item has
 * appeared and the page is at rest; all these places must be equal. The cases come from a table
 * that gives the page, the window size, the steps that lead to the control, the request to refuse
 * and the item to wait for. The second test compares one place before and after a sheet gets
 * another option.
 */
#include "core/access/scrolling.h"
#include "harness/test.h"
#include "shell/frame.h"

using namespace palindorvex;

// The words with which the service declines a request. They are the default for the news as well,
// so a row that names just a request waits for them on the page.
constexpr auto refusal = "الان نمی‌شود.";

/// Tests that a pressed control stays in its place in every frame, whatever the answer brings: the
/// next press must not hit its neighbour.
class SteadyLayoutsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void keepWhatWasPressedInItsPlace_data();
    void keepWhatWasPressedInItsPlace();
    void keepTheUpperEdgeOfASheet();
};

void SteadyLayoutsTest::keepWhatWasPressedInItsPlace_data()
{
    QTest::addColumn<QString>("page");
    QTest::addColumn<QSize>("size");
    /// The controls that are pressed to get there. A text after "=" is typed.
    QTest::addColumn<QStringList>("way");
    QTest::addColumn<QString>("pressed");
    /// The request that is refused; empty for none.
    QTest::addColumn<QString>("request");
    /// The item that appears on the page after the press.
    QTest::addColumn<QString>("news");

    const QSize wide(1280, 900);
    const QSize narrow(420, 900);
    const auto add
        = [&](const char* name, const QString& page, const QStringList& way, const QString& pressed,
              const QString& request, const QString& news = refusal) {
              QTest::newRow(name) << page << wide << way << pressed << request << news;
          };
    add("a chat that is ticked", "/messages/send", { "messenger-telegram" }, "chat-409", "",
        "chats-selected");
    QTest::newRow("a chat below the message")
        << "/messages/send" << narrow << QStringList { "messenger-telegram" } << "chat-407"
        << ""
        << "send-extras-signature";
    add("a chat for a room", "/chat-rooms", { "room-new", "card-telegram" }, "tile-409", "",
        "room-chats-telegram");
    for (const auto& size : { wide, narrow })
        QTest::addRow("a rule that is switched, %d wide", size.width())
            << "/auto-replies/whatsapp" << size << QStringList { "auto-reply-switch-62" }
            << "auto-reply-switch-61"
            << ""
            << "فعلاً خاموشه";
    add("a rule's step that lacks something", "/auto-replies/whatsapp",
        { "auto-reply-new", "auto-reply-scratch", "nextStep", "auto-reply-match-words" },
        "nextStep", "", "حداقل یه کلمه اضافه کن.");
    add("a bot that is checked", "/platforms/bale", {}, "bale-check-connection",
        "GET /api/v1/platforms/bale");
    add("a bot that is switched off", "/platforms/bale", {}, "bale-sending",
        "PUT /api/v1/platforms/bale");
    const QStringList toToken { "telegram-replace-token", "bot-token" };
    add("a token that is incomplete", "/platforms/telegram", toToken + QStringList("=12:ab"),
        "replace-bot-token", "",
        "این توکن درست نیست. دوباره کپی‌اش کنید.");
    add("a token that is refused", "/platforms/telegram",
        toToken + QStringList("=5820417396:QxTrmLbWcZnHkPsDfYgJvEuNaRiOqStUvWx"),
        "replace-bot-token", "POST /api/v1/platforms");
    add("a chat that is looked up", "/platforms/telegram",
        { "telegram-add-chat", "add-skip", "chat-identifier", "=golyas" }, "look-up-chat",
        "POST /api/v1/chats/preview");
    add("an account's chat that is refused", "/platforms/splus",
        { "splus-add-chat", "account-add-type-channel" }, "add-channel-5101@splus",
        "POST /api/v1/chats");
    add("a request for a messenger without words", "/platforms", { "platform-request-open" },
        "platform-request-submit", "", "لطفاً نام پلتفرم و کاربرد موردنظرتان را وارد کنید.");
    add("a request for a messenger that is refused", "/platforms",
        { "platform-request-open", "=ایکس" }, "platform-request-submit", "POST /api/v1/tickets",
        "درخواست ثبت نشد. متن شما حفظ شده است؛ دوباره تلاش کنید.");
}

void SteadyLayoutsTest::keepWhatWasPressedInItsPlace()
{
    QFETCH(QString, page);
    QFETCH(QSize, size);
    QFETCH(QStringList, way);
    QFETCH(QString, pressed);
    QFETCH(QString, request);
    QFETCH(QString, news);
    Stage stage;
    stage.service.setCondition("telegram", "token_revoked");
    openSignedIn(stage, page, size);
    const auto click = [&stage](const QString& name) {
        const auto* control = stage.await(name);
        // The page has to be at rest first, or the control could move away between being brought
        // into sight and being pressed.
        stage.settle();
        bringIntoSight(*control, control->boundingRect());
        stage.click(name);
    };
    for (const auto& step : way)
        step.startsWith('=') ? stage.type(step.sliced(1)) : click(step);
    if (!request.isEmpty())
        stage.service.next(request, Fault::declined(refusal).late(100));
    click(pressed);

    const auto place = [&] {
        // Looked up anew for each frame, since the item may be gone by then. A missing control
        // gives (0, 0), which differs from any other place and so fails the comparison.
        const auto* control = stage.find(pressed);
        return control ? control->mapToScene({}) : QPointF();
    };
    // Taken after the press, because click() may scroll the page to bring the control into sight.
    const auto before = place();
    QList<QPointF> places;
    // The places are compared later, since a QCOMPARE in here would leave just the lambda and not
    // the test.
    connect(&stage.window(), &QQuickWindow::afterAnimating, this, [&] { places.append(place()); });
    stage.await(news);
    stage.settle();
    // The lambda refers to local variables that are destroyed before the stage, so no later frame
    // may call it.
    disconnect(&stage.window(), nullptr, this, nullptr);
    for (const auto& later : std::as_const(places))
        QCOMPARE(later, before);
}

void SteadyLayoutsTest::keepTheUpperEdgeOfASheet()
{
    Stage stage;
    openSignedIn(stage, "/messages/send", { 1280, 900 });
    stage.click("نظرسنجی");
    const auto* question = stage.await("poll-question");
    stage.settle();
    // The question stands above the options. If the sheet grew upwards with the new option, the
    // question would move up with it.
    const auto place = question->mapToScene({});
    stage.click("poll-add-option");
    stage.settle();
    QCOMPARE(question->mapToScene({}), place);
}

PALINDORVEX_TEST(SteadyLayoutsTest)
#include "steady_layouts_test.moc"
