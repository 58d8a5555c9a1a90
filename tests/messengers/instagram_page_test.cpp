#include "core/design/theme.h"
#include "features/messengers/instagram/instagram_page.h"
#include "platform/shop.h"

using namespace palindorvex;
using namespace palindorvex::messengers;

namespace {

// The asterisk takes the place of the chat's id, so changes to different publications count as
// requests of one kind.
constexpr auto optionsRequest = "PATCH /api/v1/chats/*/instagram-options";
constexpr auto unlinkRequest = "DELETE /api/v1/platforms/instagram";

/// The shop with its page of Instagram.
struct Instagram : Shop {
    explicit Instagram(const QString& phone = StandIn::phone)
        : Shop(phone)
    {
        // Without this, an animation of the page would never end.
        container.read(themeProvider)->setReducedMotion(true);
    }
    std::shared_ptr<platform::InstagramController> instagram
        = container.read(platform::instagramControllerProvider);

    // The landmark depends on the state in which the page opens: the saved chats if an account is
    // linked, "nextStep" in the setup. Waiting for one that this state doesn't show would fail.
    void show(const QString& landmark = "instagram-saved-chats")
    {
        // Shop has an open of its own, which takes a messenger. The qualified name reaches the one
        // that loads a page by its name.
        Stage::open("Messengers/InstagramWorkspace", {}, { 1280, 1000 });
        Stage::await(landmark);
        settle();
    }
    // The refresh button is enabled again once the page has finished its work. Clicking earlier
    // could meet controls that are still locked.
    void awaitRest() { QTRY_VERIFY(find("instagram-refresh-chats")->isEnabled()); }
    // A toggle that isn't on the page counts as off, so a false result doesn't prove that it is
    // there.
    bool isOn(const QString& toggle)
    {
        const auto* item = find(toggle);
        return item && item->property("checked").toBool();
    }
    // Each click brings up the control that the next one needs. The method doesn't wait for the
    // answer; the caller has to, because the service may refuse.
    void unlink()
    {
        click("instagram-account-menu");
        click("instagram-unlink");
        click("platform-unlink-confirm");
    }
};

// Adds the same account to each connection, so the rows of the test differ only in what the
// connection reports. The parameter is a copy, which leaves the test's own data unchanged.
platform::Platform page(platform::WhatsappConnection connection)
{
    connection.account = platform::WhatsappAccount { .id = "1", .username = "naarvan" };
    return { .name = "instagram", .status = true, .connection = connection };
}

}

/// Tests the page of Instagram.
class InstagramPageTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void tellsWhatHelps_data();
    void tellsWhatHelps();
    void listsItsChatsAfterAnotherMessenger();
    void savesHowThePagePublishes();
    void signsWhatIsPublished();
    void showsOnlyWhatAnOfficialSignInCanDo();
    void signsInAgainAndComesBack();
    void welcomesTheFirstPageOnce();
    void offersNoRetryWhereThereIsNoInstagram();
    void unlinksOnceTheServiceAgrees();
};

void InstagramPageTest::tellsWhatHelps_data()
{
    // The "state" column joins the status with the actions on offer, and ends in "بسته" where the
    // account can't be switched. The "headline" column differs from the status only for a
    // connected page: "فعال" against "متصل".
    QTest::addColumn<platform::WhatsappConnection>("connection");
    QTest::addColumn<QString>("state");
    QTest::addColumn<QString>("headline");
    QTest::newRow("connected") << platform::WhatsappConnection { .state = "connected",
        .connected = true } << "متصل"
                               << "فعال";
    QTest::newRow("limited") << platform::WhatsappConnection { .state = "instagram_rate_limited" }
                             << "موقتاً محدود شده، بررسی اتصال"
                             << "موقتاً محدود شده";
    QTest::newRow("down") << platform::WhatsappConnection { .state = "service_unavailable" }
                          << "سرویس در دسترس نیست، بررسی دوباره"
                          << "سرویس در دسترس نیست";
    QTest::newRow("signed out") << platform::WhatsappConnection { .state = "login_expired" }
                                << "نیاز به اقدام شما، ورود دوباره"
                                << "نیاز به اقدام شما";
    // No sign-in is offered, because it would only lead to the wrong page again.
    QTest::newRow("another page") << platform::WhatsappConnection { .state = "account_mismatch" }
                                  << "نیاز به اقدام شما، بسته"
                                  << "نیاز به اقدام شما";
}

void InstagramPageTest::tellsWhatHelps()
{
    QFETCH(platform::WhatsappConnection, connection);
    const auto account = instagramState(page(connection));
    QStringList state { account.status.label, account.reconnect, account.checkAgain,
        account.canSwitch ? "" : "بسته" };
    // Actions that aren't offered are empty and would leave loose separators. A connected page
    // gives its label and three empty strings, which leaves just "متصل".
    state.removeAll("");
    QTEST(state.join("، "), "state");
    // The rule goes both ways: a connected page has no problem text, and one that isn't connected
    // must have one.
    QCOMPARE(account.problem.isEmpty(), account.isConnected);
    QTEST(instagramHeadline(page(connection)).label, "headline");
}

void InstagramPageTest::listsItsChatsAfterAnotherMessenger()
{
    Instagram shop;
    // Another messenger is loaded first, so the page must replace what is already there with its
    // own chats.
    shop.Shop::open("telegram");
    shop.show();
    const auto row = [](const platform::Chat& chat) {
        return "instagram-chat-delete-" + QString::number(chat.id);
    };
    // Read only after show has waited for the chats. The test needs at least two of them, because
    // it removes the first and looks for the last at the end.
    const auto chats = conversationsOf(shop.instagram->page());
    QTRY_VERIFY(shop.find(row(chats.first())));
    // The page shows changes from other pages at once, and ignores other messengers that they load.
    await(shop.instagram->remove(chats.first().id));
    QTRY_VERIFY(!shop.find(row(chats.first())));
    await(shop.messengers->show("bale"));
    shop.settle();
    QVERIFY(shop.find(row(chats.last())));
}

void InstagramPageTest::savesHowThePagePublishes()
{
    Instagram shop;
    shop.show();
    const QString limits = "platform-file-limits-instagram";
    QTRY_VERIFY(shop.find(limits));
    const QString story = "instagram-publication-enabled-story";
    QVERIFY(shop.isOn(story));
    // Refuses only the next request of this kind; the later changes in this test go through.
    shop.service.next(optionsRequest, Fault::refused(422, "الان نمی‌شود."));
    // The switch is worked by keyboard, because the test also follows where the focus goes after a
    // refusal.
    shop.reach(story);
    shop.press(Qt::Key_Space);
    // The notice is the app's own text, not the message that came with the 422.
    QTRY_COMPARE(shop.notice(), "کد یا اطلاعات واردشده درست نیست. بررسی کنید و دوباره تلاش کنید.");
    shop.awaitRest();
    // The refused change is undone: the switch was on, Space turned it off, and it is on again.
    QTRY_VERIFY(shop.isOn(story));
    // The switch has the keyboard again.
    QTRY_COMPARE(shop.window().activeFocusItem(), shop.find(story));

    shop.click("instagram-story-consent");
    // The count includes the refused request, so the consent is the second. Its body holds only
    // the option that changed.
    QVERIFY(shop.service.waitFor(optionsRequest, 2));
    QCOMPARE(shop.lastBody(optionsRequest), Json({ { "media_only_acknowledged", true } }));
    shop.awaitRest();
    QTRY_VERIFY(shop.isOn("instagram-story-consent"));

    // Choosing the current audience again sends no request.
    shop.click("instagram-note-audience-0");
    shop.click("instagram-note-audience-1");
    QVERIFY(shop.service.waitFor(optionsRequest, 3));
    QCOMPARE(shop.lastBody(optionsRequest), Json({ { "audience", 1 } }));
    shop.awaitRest();
    QTRY_VERIFY(shop.isOn("instagram-note-audience-1"));

    shop.click(story);
    QTRY_VERIFY(!shop.find("instagram-story-consent"));
    QCOMPARE(shop.lastBody(optionsRequest), Json({ { "enabled", false } }));
    // Four in all: the refused switch, the consent, the audience and the final switch. A fifth
    // would mean that choosing the current audience had sent a request after all.
    QCOMPARE(shop.service.requests(optionsRequest).size(), 4);
    shop.awaitRest();
    QTRY_VERIFY(shop.find(limits));
}

void InstagramPageTest::signsWhatIsPublished()
{
    Instagram shop;
    shop.show();
    const auto publications = publicationsOf(shop.instagram->page());
    const auto id = QString::number(publications.first().id());
    shop.click("instagram-chat-settings-" + id);
    shop.Stage::await("signature-tab");
    shop.settle();
    shop.click("signature-tab");
    // type() takes no target, so this click decides where the text goes.
    shop.click("signature");
    shop.type("naarvan");
    shop.click("submit");
    // The chat's own line must tell of the signature, which shows that the saved setting has come
    // back to the page.
    QTRY_VERIFY(shop.find("instagram-chat-details-" + id)
            ->property("text")
            .toString()
            .endsWith("امضا فعال"));
}

void InstagramPageTest::showsOnlyWhatAnOfficialSignInCanDo()
{
    Instagram shop;
    shop.show();
    QVERIFY(!shop.find("instagram-official-only-publishes"));
    const auto conversations = conversationsOf(shop.instagram->page());
    // With an empty list the loop below would do nothing, and the test wouldn't show that removing
    // the conversations brings up the note.
    QVERIFY(!conversations.isEmpty());
    for (const auto& chat : conversations) {
        shop.click("instagram-chat-delete-" + QString::number(chat.id));
        shop.click("platform-unlink-confirm");
        // Waits for the service first. Right after the click the refresh button may still be
        // enabled, and awaitRest would then return before the removal has begun.
        QTRY_VERIFY(!shop.service.chats("instagram").contains(chat.id));
        shop.awaitRest();
        shop.settle();
    }
    shop.Stage::await("instagram-official-only-publishes");
    // Publishing to the feed stays on offer, since it doesn't depend on the conversations.
    QVERIFY(shop.find("instagram-publication-enabled-feed"));
}

void InstagramPageTest::signsInAgainAndComesBack()
{
    Instagram shop;
    // Must come before show, so that the page already loads with the expired sign-in.
    shop.service.setCondition("instagram", "login_expired");
    shop.show("instagram-open-reconnect");
    shop.click("instagram-open-reconnect");
    shop.Stage::await("زمان تکمیل ورود تمام شد. دوباره وارد شوید.");
    shop.settle();
    // The back button leads to the page that is still linked, and doesn't leave Instagram.
    shop.click("platform-back");
    shop.Stage::await("instagram-open-reconnect");
    shop.click("instagram-open-reconnect");
    shop.Stage::await("nextStep");
    // This changes only the service. The load that follows lets the controller learn of it, and
    // the page then leaves the sign-in by itself.
    shop.service.setCondition("instagram", "connected");
    await(shop.instagram->load());
    shop.Stage::await("instagram-saved-chats");
    // The confirmation with this button belongs to a first link, so coming back must skip it.
    QVERIFY(!shop.find("instagram-connected-done"));
    QVERIFY(!shop.find("instagram-open-reconnect"));
}

void InstagramPageTest::welcomesTheFirstPageOnce()
{
    Instagram shop(Shop::newcomer);
    shop.show("nextStep");
    shop.click("nextStep");
    // Two steps in a row have a button named "nextStep". Without settling, the second click could
    // still hit the first step's button.
    shop.settle();
    shop.click("nextStep");
    shop.Stage::await("instagram-setup-copy-link");
    // Moves the service's time on instead of waiting for it, after which the step can be left.
    shop.service.passTime(10'000);
    QTRY_VERIFY(shop.find("nextStep")->isEnabled());
    shop.click("nextStep");
    shop.Stage::await("instagram-connected-done");
    shop.click("instagram-connected-done");
    shop.Stage::await("instagram-saved-chats");
}

void InstagramPageTest::offersNoRetryWhereThereIsNoInstagram()
{
    Instagram shop;
    // With StandIn::always the refusal isn't used up by the first request, so each load of the
    // page gets the 404.
    shop.service.next("GET /api/v1/platforms/instagram", Fault::refused(404), StandIn::always);
    shop.show("platform-load-error");
    QVERIFY(!shop.find("platform-load-retry"));
    // Unlinking is still offered, so the user has a way out of a page that can't load.
    QVERIFY(shop.find("platform-load-unlink"));
}

void InstagramPageTest::unlinksOnceTheServiceAgrees()
{
    Instagram shop;
    shop.show();
    // Only one refusal is set up, so the first unlink fails and the second succeeds.
    shop.service.next(unlinkRequest, Fault::refused(500));
    shop.unlink();
    QTRY_COMPARE(shop.notice(), "قطع اتصال انجام نشد. لطفاً کمی بعد دوباره تلاش کنید.");
    // After the refusal the chats must still be there: the page may not act as if it were unlinked
    // before the service has agreed.
    QVERIFY(shop.find("instagram-saved-chats"));
    shop.awaitRest();
    shop.settle();
    shop.unlink();
    // Without an account the page starts its setup again.
    shop.Stage::await("nextStep");
    QVERIFY(!shop.find("instagram-saved-chats"));
}

PALINDORVEX_TEST(InstagramPageTest)
#include "instagram_page_test.moc"
