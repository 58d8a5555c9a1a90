#include "core/access/scrolling.h"
#include "harness/test.h"
#include "shell/frame.h"

using namespace palindorvex;

enum Way { ByEnter, ByDoubleClicks };

/// Tests every task with several steps, done as fast as users do it: in the end, the service was
/// asked for what they meant.
class TasksTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void endAsTheyWereMeant_data();
    void endAsTheyWereMeant();
    void turnNothingOnUnseen();
};

void TasksTest::endAsTheyWereMeant_data()
{
    QTest::addColumn<QString>("phone");
    QTest::addColumn<QString>("page");
    QTest::addColumn<QStringList>("opened");
    QTest::addColumn<QStringList>("written");
    QTest::addColumn<QStringList>("asked");
    QTest::addColumn<Way>("way");
    const auto add
        = [](const char* task, const QString& phone, const QString& page, const QStringList& opened,
              const QStringList& written, const QStringList& asked) {
              const std::pair<const char*, Way> ways[] { { "by Enter", ByEnter },
                  { "by double clicks", ByDoubleClicks } };
              for (const auto& [name, way] : ways)
                  QTest::addRow("%s, %s", task, name)
                      << phone << page << opened << written << asked << way;
          };
    const QString newcomer = "09350001234";
    const QString shop = StandIn::phone;
    add("a bot", newcomer, "/platforms/rubika", {},
        { "", "", "", "TNRWPZEBKYOVSFHMQGLUCJDXATNEBRYP" },
        { R"(POST /api/v1/platforms {"name":"rubika","value":"TNRWPZEBKYOVSFHMQGLUCJDXATNEBRYP"})" });
    add("an account", newcomer, "/platforms", { "platform-action-rubika_plus" },
        { "", "09121234567", "1234", "12345" },
        { R"(POST /api/v1/platforms {"name":"rubika_plus","value":"09121234567"})",
            R"(POST /api/v1/platforms {"name":"rubika_plus","value":"09121234567","pass_key":"1234"})",
            R"(POST /api/v1/platforms/rubika_plus/verify {"code":"12345"})" });
    add("an account that asks for its password last", newcomer, "/platforms/eitaa-account", {},
        { "", "09121234567", "12345", "1234" },
        { R"(POST /api/v1/platforms {"name":"eitaa_account","value":"09121234567"})",
            R"(POST /api/v1/platforms/eitaa_account/verify {"code":"12345"})",
            R"(POST /api/v1/platforms/eitaa_account/verify {"password":"1234"})" });
    // On a large window, the way by a picture (QR) is chosen already.
    add("WhatsApp", newcomer, "/platforms/whatsapp", {}, { "", "" },
        { R"(POST /api/v1/platforms/whatsapp/connect {"method":"qr")" });
    add("Instagram", newcomer, "/platforms/instagram", {}, { "", "" },
        { "POST /api/v1/platforms/instagram/official/authorize" });
    add("a channel for a bot", shop, "/platforms/telegram",
        { "telegram-add-chat", "add-type-channel" }, { "", "", "@golyas\n" },
        { "POST /api/v1/chats/preview", "POST /api/v1/chats" });
    add("a channel by its number", shop, "/platforms/eitaa", { "eitaa-add-chat" },
        { "", "", "", "12345678" },
        { R"(POST /api/v1/chats {"name":"eitaa","title":null,"value":"12345678",)" });
    add("AutoSend as it was", shop, "/autosend", { "autosend-edit" }, { "", "", "", "" },
        { R"(PUT /api/v1/auto-sends/21 {"source_chat_ids":[407,408],"status_chat_id":413,"chat_ids":"431,432,433,434,435,436,437,438,439,440,441,442,416,417,418,446,447,448,449,450,451,452,419,420,421,428,429,460,461,462,463,464,465,466,467,468,469,401,402,403",)" });
    // Three times Tab leads from the text to the button that goes on.
    add("an automatic reply with some more words", shop, "/auto-replies/whatsapp",
        { "auto-reply-card-61" }, { "", "", "!\t\t\t" },
        { R"(PUT /api/v1/auto-replies/61 {"platform":"whatsapp","name":"ارسال سفارش","enabled":true,"trigger":"message","match":"keywords","keywords":["ارسال","پیک","کی می‌رسه"],)" });
    add("an automatic reply from a ready-made one", "09121234568", "/auto-replies/whatsapp",
        { "auto-reply-new", "auto-reply-template-قیمت" }, { "", "", "!\t\t\t" },
        { R"(POST /api/v1/auto-replies {"platform":"whatsapp","name":"قیمت","enabled":true,"trigger":"message","match":"keywords","keywords":["قیمت","چنده"],)" });
}

void TasksTest::endAsTheyWereMeant()
{
    QFETCH(QString, phone);
    QFETCH(QString, page);
    QFETCH(QStringList, opened);
    QFETCH(QStringList, written);
    QFETCH(QStringList, asked);
    QFETCH(Way, way);
    Stage stage;
    stage.container.read(newFeaturesProvider)->markSeen("autosend_intro");
    openSignedIn(stage, page, { 1280, 900 }, phone);
    for (const auto& control : opened)
        stage.click(control);
    stage.settle(30);
    const auto isStepThere = [&stage] {
        const auto* next = stage.find("nextStep");
        return next && !next->property("busy").toBool();
    };
    for (const auto& text : written) {
        QTRY_VERIFY(isStepThere());
        stage.settle(60);
        // The last step takes no Enter before the user can have seen it.
        if (way == ByEnter && &text == &written.last())
            QTest::qWait(500);
        stage.typeAtOnce(text);
        if (way == ByDoubleClicks) {
            const auto* next = stage.await("nextStep");
            bringIntoSight(*next, next->boundingRect());
            stage.doubleClick("nextStep");
        } else {
            stage.typeAtOnce("\n");
        }
    }

    const auto requests = [&stage] {
        QStringList requests;
        for (const auto& request : stage.service.requests()) {
            if (request.method != "GET" && !request.path.endsWith("/presence"))
                requests.append(request.method + " " + request.path + " " + request.body);
        }
        return requests;
    };
    QTRY_VERIFY_WITH_TIMEOUT(requests().size() >= asked.size(), slowness * 5000);
    QTest::qWait(500);
    QCOMPARE(requests().size(), asked.size());
    for (int i = 0; i < asked.size(); ++i)
        QVERIFY2(requests()[i].startsWith(asked[i]), qPrintable(requests()[i]));
}

void TasksTest::turnNothingOnUnseen()
{
    Stage stage;
    stage.container.read(newFeaturesProvider)->markSeen("autosend_intro");
    openSignedIn(stage, "/autosend", { 1280, 900 }, "09121234569");
    stage.click("autosend-source-telegram");
    for (const auto* choice : { "autosend-chat-407", "autosend-all-bale", "autosend-chat-413" }) {
        stage.click(choice);
        stage.typeAtOnce("\n");
    }
    // The task has come to its last step.
    stage.typeAtOnce("\n\n");
    stage.await("روشن کردن ارسال خودکار");
    QTest::qWait(1200);
    const QString create = "POST /api/v1/auto-sends";
    QVERIFY(stage.service.requests(create).isEmpty());
    stage.press(Qt::Key_Return);
    QVERIFY(stage.service.waitFor(create));
}

PALINDORVEX_TEST(TasksTest)
#include "tasks_test.moc"
