#include "features/platform/platform_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QClipboard>

using namespace palindorvex;
using platform::Chat;
using platform::ChatReplacement;

namespace {

constexpr auto saving = "PATCH /api/v1/chats/*/extras";

}

/// The sheet for a chat's signature and replacements, as somebody uses it.
class ExtrasSheetTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init();
    void cleanup() { m_stage.reset(); }

    void reopensASignatureAsItWasSaved();
    void goesByKeyboardAlone();
    void leadsFromARemovedOneToTheNext();
    void removesAReplacement();
    void staysOpenWhenItIsNotSaved_data();
    void staysOpenWhenItIsNotSaved();
    void staysOpenWhileItSaves();
    void asksBeforeSomethingIsLost();
    void scrollsThroughAHundred();
    void keepsAFindFieldLetterByLetter();
    void laysAPatternOutFromLeftToRight();

private:
    void edit(const Chat& chat);
    bool isOpen() { return m_stage->find("submit"); }
    Json saved() { return m_stage->service.requests(saving).last().json(); }

    std::unique_ptr<Stage> m_stage;
    Chat m_chat;
};

void ExtrasSheetTest::init()
{
    m_stage = std::make_unique<Stage>();
    m_stage->signIn();
    m_chat = { .id = m_stage->service.chats("telegram").first(), .title = "کتاب‌سرا" };
}

void ExtrasSheetTest::edit(const Chat& chat)
{
    m_stage->open("KitGallery/Extras", { { "chat", QVariant::fromValue(chat) } }, { 420, 760 });
    m_stage->click("edit");
    m_stage->await("submit");
}

void ExtrasSheetTest::reopensASignatureAsItWasSaved()
{
    m_chat.signature
        = "***نارون***  \n[کتاب‌سرا](https://example.com/a_(b))\n\n~~{date}~~ **تهران** ";
    edit(m_chat);
    m_stage->click("signature-tab");
    m_stage->click("signature");
    m_stage->press(Qt::Key_End, Qt::ControlModifier);
    m_stage->type("!");
    m_stage->click("submit");
    QTRY_VERIFY(!isOpen());
    const auto written = QString(m_chat.signature).replace("(b)", "%28b%29") + "!";
    QCOMPARE(*find(saved(), "signature"), toJsonString(written));

    m_chat.signature = written;
    edit(m_chat);
    m_stage->click("submit");
    QTRY_VERIFY(!isOpen());
    QCOMPARE(m_stage->service.requests(saving).size(), 2);
    QCOMPARE(*find(saved(), "signature"), toJsonString(written));
}

void ExtrasSheetTest::goesByKeyboardAlone()
{
    m_stage->open("KitGallery/Extras", { { "chat", QVariant::fromValue(m_chat) } }, { 420, 760 });
    m_stage->press(Qt::Key_Tab);
    m_stage->press(Qt::Key_Return);
    m_stage->await("submit");
    m_stage->settle(30);
    const auto tabTo = [this](const QString& name) {
        for (int presses = 0; presses < 40; ++presses) {
            auto* wanted = m_stage->find(name);
            for (auto* item = m_stage->window().activeFocusItem(); item;
                item = item->parentItem()) {
                if (item == wanted)
                    return true;
            }
            m_stage->press(Qt::Key_Tab);
        }
        return false;
    };
    m_stage->type("@old");
    QVERIFY(tabTo("to-0"));
    m_stage->type("@new");
    QVERIFY(tabTo("add-replacement"));
    m_stage->press(Qt::Key_Return);
    // The keyboard is in the new row at once.
    m_stage->type("b");
    QVERIFY(tabTo("submit"));
    m_stage->press(Qt::Key_Return);
    QTRY_VERIFY(!isOpen());
    QCOMPARE(*find(saved(), "replacements"),
        toJson(QList<ChatReplacement> { { "@old", "@new" }, { "b", "" } }));
}

void ExtrasSheetTest::leadsFromARemovedOneToTheNext()
{
    m_chat.replacements = { { "a", "" }, { "b", "" }, { "c", "" }, { "d", "" } };
    edit(m_chat);
    m_stage->await("remove-1")->forceActiveFocus(Qt::TabFocusReason);
    m_stage->settle();
    // The second press comes too soon to be meant for the next row.
    m_stage->press(Qt::Key_Return);
    m_stage->press(Qt::Key_Return);
    QTRY_COMPARE(m_stage->window().activeFocusItem(), m_stage->find("remove-1"));
    QVERIFY(m_stage->find("remove-2") && !m_stage->find("remove-3"));
    m_stage->settle(500);
    m_stage->press(Qt::Key_Return);
    m_stage->settle(500);
    m_stage->press(Qt::Key_Return);
    m_stage->click("submit");
    QTRY_VERIFY(!isOpen());
    QCOMPARE(*find(saved(), "replacements"), toJson(QList<ChatReplacement> { { "a", "" } }));
}

void ExtrasSheetTest::removesAReplacement()
{
    m_chat.replacements = { { "a", "" }, { "b", "" } };
    edit(m_chat);
    m_stage->click("remove-0");
    QTRY_VERIFY(!m_stage->find("from-1"));
    m_stage->click("submit");
    QTRY_VERIFY(!isOpen());
    QCOMPARE(*find(saved(), "replacements"), toJson(QList<ChatReplacement> { { "b", "" } }));
}

void ExtrasSheetTest::staysOpenWhenItIsNotSaved_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::newRow("refused") << Fault::refused(422, "امضا خیلی بلند است.");
    QTest::newRow("declined") << Fault::declined("فعلاً نه.");
    QTest::newRow("broken off") << Fault::brokenOff();
}

void ExtrasSheetTest::staysOpenWhenItIsNotSaved()
{
    QFETCH(Fault, fault);
    edit(m_chat);
    m_stage->click("from-0");
    m_stage->type("a");
    m_stage->service.next(saving, fault);
    m_stage->click("submit");
    QVERIFY(m_stage->service.waitFor(saving));
    // After the failure, the button can be pressed again.
    QTRY_VERIFY(m_stage->find("submit")->isEnabled());
    QVERIFY(isOpen());
    m_stage->click("submit");
    QTRY_VERIFY(!isOpen());
    QCOMPARE(*find(saved(), "replacements"), toJson(QList<ChatReplacement> { { "a", "" } }));
}

void ExtrasSheetTest::staysOpenWhileItSaves()
{
    edit(m_chat);
    m_stage->click("from-0");
    m_stage->type("a");
    m_stage->service.next(saving, Fault::none().held());
    m_stage->click("submit");
    QVERIFY(m_stage->service.waitFor(saving));
    m_stage->press(Qt::Key_Escape);
    m_stage->press(Qt::Key_Escape);
    m_stage->click("sheet-close");
    m_stage->type("b");
    m_stage->settle(30);
    QVERIFY(isOpen());
    m_stage->service.release();
    QTRY_VERIFY(!isOpen());
    QCOMPARE(m_stage->service.requests(saving).size(), 1);
}

void ExtrasSheetTest::asksBeforeSomethingIsLost()
{
    edit(m_chat);
    m_stage->press(Qt::Key_Escape);
    QTRY_VERIFY(!isOpen());

    edit(m_chat);
    m_stage->click("from-0");
    m_stage->type("a");
    m_stage->settle(30);
    m_stage->press(Qt::Key_Escape);
    m_stage->click("platform-unlink-cancel");
    QTRY_VERIFY(!m_stage->find("platform-unlink-cancel"));
    QVERIFY(isOpen());
    m_stage->press(Qt::Key_Escape);
    m_stage->click("platform-unlink-confirm");
    QTRY_VERIFY(!isOpen());
    QVERIFY(m_stage->service.requests(saving).isEmpty());
}

/// However long the list is, only the rows in sight are made.
void ExtrasSheetTest::scrollsThroughAHundred()
{
    for (int place = 0; place < 100; ++place)
        m_chat.replacements.append({ "@old" + QString::number(place), "**@new** {date}" });
    edit(m_chat);
    auto* list = m_stage->await("replacements");
    for (int place = 0; place < 60; ++place) {
        list->setProperty("contentY", list->property("contentY").toReal() + 120);
        m_stage->picture();
    }
    QVERIFY(m_stage->find("from-13"));
    QVERIFY(m_stage->window()
                .contentItem()
                ->findChildren<QQuickItem*>(QRegularExpression("^from-"))
                .size()
        < 12);
}

void ExtrasSheetTest::keepsAFindFieldLetterByLetter()
{
    m_chat.replacements = { { "قیمت\u00A0کتاب\r\nنارون", "b" }, { "c", "d" } };
    edit(m_chat);
    // Nothing was changed, so the sheet closes without a question.
    m_stage->press(Qt::Key_Escape);
    QTRY_VERIFY(!isOpen());

    edit(m_chat);
    m_stage->click("from-0");
    m_stage->press(Qt::Key_End, Qt::ControlModifier);
    m_stage->type("!");
    QGuiApplication::clipboard()->setText("پنج\u00A0تومان\r\nنقد");
    m_stage->await("from-1")->forceActiveFocus();
    m_stage->press(Qt::Key_End, Qt::ControlModifier);
    m_stage->press(Qt::Key_V, Qt::ControlModifier);
    m_stage->click("submit");
    QTRY_VERIFY(!isOpen());
    const QList<ChatReplacement> written { { "قیمت\u00A0کتاب\nنارون!", "b" },
        { "cپنج\u00A0تومان\nنقد", "d" } };
    QCOMPARE(*find(saved(), "replacements"), toJson(written));
}

void ExtrasSheetTest::laysAPatternOutFromLeftToRight()
{
    m_chat.replacements = { { "قیمت: (\\d+)", "b", "regex" }, { "@old از قیمت 5", "b" } };
    await(m_stage->container.read(platform::platformControllerProvider)
            ->updateChatExtras("telegram", m_chat.id, m_chat.replacements, {}, {}));
    edit(m_chat);
    const auto placeOf = [this](const char* field, int position) {
        QRectF place;
        QMetaObject::invokeMethod(m_stage->await(field), "positionToRectangle",
            Q_RETURN_ARG(QRectF, place), Q_ARG(int, position));
        return place.x();
    };
    // A pattern runs from left to right, even behind a Persian word.
    QVERIFY(placeOf("from-0", 6) < placeOf("from-0", 9));
    // A text that is no pattern runs from right to left, as in the message.
    QVERIFY(placeOf("from-1", 2) > placeOf("from-1", 9));

    // Every line of a pasted pattern runs from left to right, too. One undo takes all lines back.
    QGuiApplication::clipboard()->setText("ا\nقیمت: (\\d+)");
    m_stage->click("from-0");
    m_stage->press(Qt::Key_A, Qt::ControlModifier);
    m_stage->press(Qt::Key_V, Qt::ControlModifier);
    QVERIFY(placeOf("from-0", 8) < placeOf("from-0", 11));
    m_stage->press(Qt::Key_Z, Qt::ControlModifier);
    m_stage->click("submit");
    QTRY_VERIFY(!isOpen());
    QCOMPARE(*find(saved(), "replacements"), toJson(m_chat.replacements));
}

PALINDORVEX_TEST(ExtrasSheetTest)
#include "extras_sheet_test.moc"
