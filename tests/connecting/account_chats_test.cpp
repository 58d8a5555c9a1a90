/*
 * Tests how a chat of a signed-in Soroush Plus account is added, from choosing the kind to the
 * result. Three tests share openPage, which connects the account and shows the page, and then act
 * through clicks and keys while the host's service records requests and gives prepared answers.
 * Requests are forgotten just before a step whose own request is to be seen. The last test has no
 * page and drives the provider's object directly.
 */
#include "connecting/host.h"
#include "features/connecting/accounts/account_chat_adding.h"

using namespace palindorvex;
using namespace palindorvex::connecting;

/// Tests adding one of an account's own chats.
class AccountChatsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void addsAChat();
    void reloadsWhatWasSearchedFor();
    void staysWhenRefused();
    void dropsAnAnswerThatComesLate();

private:
    // The number is stored before its code is verified, and both are awaited, so the page opens on
    // a connected account.
    static std::unique_ptr<Host> openPage()
    {
        auto host = std::make_unique<Host>();
        await(host->messengers->store("splus", "09121234560"));
        await(host->messengers->splusVerify("12345"));
        host->show("Connecting/AccountAddChat", "splus", { { "messenger", "splus" } });
        return host;
    }
    static platform::WhatsappChat firstGroup(Host& host)
    {
        // The state is read anew at each poll, since the groups arrive from the service later. If
        // none arrive in time, the result is a default chat and not a failed check.
        const auto groups
            = [&] { return host.messengers->state().splusChatsByType["group"].chats; };
        return QTest::qWaitFor([&] { return !groups().isEmpty(); }) ? groups().first()
                                                                    : platform::WhatsappChat();
    }
};

void AccountChatsTest::addsAChat()
{
    const auto host = openPage();
    // Enter chooses nothing until Tab has moved the keyboard to the first kind.
    auto* first = host->await("account-add-type-channel");
    host->press(Qt::Key_Return);
    host->press(Qt::Key_Tab);
    QVERIFY(first->hasActiveFocus());
    host->click("account-add-type-group");
    const auto group = firstGroup(*host);
    // The list was already requested when the kind was chosen. Forgetting that request makes the
    // wait below prove that nextStep loads it again.
    host->service.forgetRequests();
    host->click("nextStep");
    QVERIFY(host->service.waitFor("GET /api/v1/chats/splus"));

    host->settle();
    // The answer is held until release(), which gives the test time to see the button disabled.
    host->service.next("POST /api/v1/chats", Fault::none().held());
    host->click("add-" + group.value);
    QVERIFY(host->service.waitFor("POST /api/v1/chats"));
    // The user can't go back while the chat is being added, or they would miss the result.
    QTRY_VERIFY(!host->find("sideStep")->isEnabled());
    host->service.release();
    host->await("گروه وصل شد!");
    host->await("از حالا می توانید به آن پیام بفرستید.");
    QCOMPARE(host->lastValue("POST /api/v1/chats", "title"), group.title);
    QCOMPARE(host->detail("splus").chats->size(), 1);
    host->click("sideStep");
    host->await("account-add-type-group");
}

/// The chat stands far down in the whole list, of which the service gives only the beginning.
void AccountChatsTest::reloadsWhatWasSearchedFor()
{
    const auto host = openPage();
    host->click("account-add-type-group");
    host->await("account-list-count");
    host->click("account-list-search");
    host->type("کوه");
    // The typed text reaches the state a little later, so the test waits for it before it forgets
    // the earlier requests.
    QTRY_COMPARE(host->messengers->state().splusChatsByType["group"].search, "کوه");
    host->settle();
    host->service.forgetRequests();
    host->click("nextStep");
    QVERIFY(host->service.waitFor("GET /api/v1/chats/splus"));
    QCOMPARE(host->service.requests("GET /api/v1/chats/splus").last().value("search"), "کوه");
}

void AccountChatsTest::staysWhenRefused()
{
    const auto host = openPage();
    host->click("account-add-type-group");
    const auto group = firstGroup(*host);
    host->settle();
    // The service's own words are expected on the page, and the success title must not appear.
    host->service.next("POST /api/v1/chats", Fault::declined("این گروه دیگر در دسترس نیست."));
    host->click("add-" + group.value);
    host->await("این گروه دیگر در دسترس نیست.");
    QVERIFY(!host->find("گروه وصل شد!"));
}

void AccountChatsTest::dropsAnAnswerThatComesLate()
{
    Host host;
    const auto adding = host.container.read(accountChatAddingProvider);
    adding->open("whatsapp");
    adding->choose("group");
    // restart() goes back to the kinds while an addition could still be running. The finish()
    // after it plays the late answer, which must not move the step away from Kind.
    adding->restart();
    adding->finish({ .id = 5, .title = "گروه" });
    QCOMPARE(adding->step(), AccountChatAdding::Kind);
}

// The class has Q_OBJECT in a source file, so the moc output has to be included after it.
PALINDORVEX_TEST(AccountChatsTest)
#include "account_chats_test.moc"
