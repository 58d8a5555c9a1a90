#include "features/message/schedule/schedule.h"
#include "send_form.h"
#include "support/test.h"

using namespace palindorvex;
using namespace palindorvex::message;

/// Every way in which a message can go out, or not.
class SendingTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void showsEachMessengerAsItIsServed();
    void sendsWhatWasChosen();
    void tellsWhyTheServiceRefuses_data();
    void tellsWhyTheServiceRefuses();
    void followsABrokenStream_data();
    void followsABrokenStream();
    void sendsOnceWhenTheAnswerIsLost();
    void takesAQueuedMessage();
    void renewsAnExpiredToken();
    void sendsNothingWithoutASession();
    void returnsWhatNeverLeft();
    void stopsWhenTheScreenCloses();
    void sendsOnceWhenTheScreenWasLeft();
    void sendsNothingAfterASignOut();
    void endsForTheNextUser();
    void staysReadyWhenTheCallerHasClosed();
    void schedules();
    void refusesAnAttachmentThatIsTooLarge();
};

void SendingTest::showsEachMessengerAsItIsServed()
{
    SendForm form({ "telegram", "bale" }, Pace::ByHand);
    const auto account = form.stage.container.read(account::baseControllerProvider);
    auto sending = form.send("سلام به همه");
    QVERIFY(form.state().isLoadingStore);
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages"));
    QCOMPARE(form.state().streamStatus, "running");
    QVERIFY(!await(form.send("دومی")));

    form.stage.service.passTime(960);
    QTRY_COMPARE(form.row("telegram").sendStatus, Delivery::Success);
    QCOMPARE(form.row("telegram").successCount, 1);
    QCOMPARE(form.row("telegram").sendStatusMessage, "ارسال شد");
    QVERIFY(!form.row("bale").sendStatus);
    QVERIFY(form.state().sendMessageId);
    QVERIFY(form.state().isLoadingStore);

    form.stage.service.passTime(960);
    QVERIFY(await(std::move(sending)));
    QCOMPARE(form.row("bale").sendStatus, Delivery::Success);
    QCOMPARE(form.state().streamStatus, "finished");
    QVERIFY(form.state().isSuccessful && !form.state().isLoadingStore);
    QVERIFY(form.state().message.isEmpty());

    // The message itself follows at once, and tells of the messengers that were not chosen.
    QTRY_VERIFY(form.state().item);
    QCOMPARE(form.state().item->content, "سلام به همه");
    QCOMPARE(form.row("rubika").sendStatus, Delivery::NotChosen);
    QCOMPARE(form.count("سلام به همه"), 1);
}

void SendingTest::sendsWhatWasChosen()
{
    SendForm form({ "telegram", "bale" });
    const auto ids = form.keys.first().section(':', 1) + "," + form.keys.last().section(':', 1);
    form.editor->insertAtCursor("متن فرم");
    form.messages->setExtras(false, {});
    QVERIFY(await(form.messages->store({ .forceDocument = true })));
    const Json plain { { "content", "متن فرم" }, { "media_id", nullptr }, { "send_at", nullptr },
        { "chats", toJsonString(ids) }, { "reply_to", nullptr }, { "album_items", nullptr },
        { "force_document", nullptr }, { "split_long_messages", true },
        { "split_long_captions", true }, { "apply_signature", false } };
    auto body = form.posted().last();
    QCOMPARE(body.get_object().size(), plain.get_object().size() + 1);
    body.get_object().erase("client_ref");
    QCOMPARE(toBytes(body), toBytes(plain));

    // The extras served one message; a room names its chats itself; a poll has no text.
    const Json poll { { "question", "کدام؟" }, { "options", { "این", "آن" } },
        { "multiple", false } };
    await(form.messages->storePoll(poll, {}, false, 7));
    body = form.posted().last();
    QVERIFY(!find(body, "apply_signature") && !find(body, "chats"));
    QCOMPARE(*find(body, "chat_room_id"), Json(7));
    QCOMPARE(*find(body, "poll"), poll);
    QVERIFY(find(body, "content")->is_null());
}

void SendingTest::tellsWhyTheServiceRefuses_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<QString>("message");

    QTest::newRow("with an error") << Fault::refused(422, "این چت بسته است.") << "این چت بسته است.";
    QTest::newRow("without data") << Fault::declined("سقف امروز پر شده.") << "سقف امروز پر شده.";
    QTest::newRow("with data") << Fault::declined("سقف امروز پر شده.", Json { { "id", 5 } })
                               << "سقف امروز پر شده.";
    QTest::newRow("without words") << Fault::notJson() << interruptionNotice();
    QTest::newRow("by a gateway") << Fault::refused(503, "nginx") << interruptionNotice();
    QTest::newRow("by its token") << Fault::refused(401, "دوباره وارد شوید.")
                                  << "دوباره وارد شوید.";
}

void SendingTest::tellsWhyTheServiceRefuses()
{
    QFETCH(Fault, fault);
    SendForm form;
    form.stage.service.next("POST /api/v1/messages", fault);
    QVERIFY(!await(form.send("پیام ردشده")));
    QTEST(form.state().message, "message");
    QVERIFY(!form.state().isSuccessful && !form.state().isLoadingStore);
    QCOMPARE(form.state().streamStatus, "finished");
    QCOMPARE(selectedChatKeys(form.state().platforms), form.keys);

    // As it stands, the form can be sent again; it is the same message to the service.
    QVERIFY(await(form.send("پیام ردشده")));
    QCOMPARE(*find(form.posted().first(), "client_ref"), *find(form.posted().last(), "client_ref"));
    QCOMPARE(form.count("پیام ردشده"), 1);
}

void SendingTest::followsABrokenStream_data()
{
    QTest::addColumn<int>("events");
    QTest::newRow("after the first messenger") << 1;
    QTest::newRow("after the second") << 2;
    QTest::newRow("after the last") << 3;
}

void SendingTest::followsABrokenStream()
{
    QFETCH(int, events);
    SendForm form({ "telegram", "bale", "splus" });
    form.stage.service.next("POST /api/v1/messages", Fault::brokenAfter(events));
    QVERIFY(!await(form.send("پیام نیمه‌راه")));
    const int id = form.state().sendMessageId;
    QVERIFY(id);
    QCOMPARE(form.state().message, interruptionNotice());
    QVERIFY(form.messages->isUnconfirmed(id));
    // Nobody knows yet what is there to try again.
    QVERIFY(!await(form.messages->retry(id)));
    QVERIFY(form.stage.service.requests("POST /api/v1/messages/*/retry").isEmpty());

    // Once all chosen messengers have it, it counts as sent.
    const auto isSettled = [&] {
        await(form.messages->refreshDeliveryStatuses({ id }));
        return !form.messages->isUnconfirmed(id);
    };
    QTRY_VERIFY(isSettled());
    QVERIFY(form.state().message.isEmpty());
    QCOMPARE(form.row("splus").sendStatus, Delivery::Success);
    QCOMPARE(form.count("پیام نیمه‌راه"), 1);

    // In a new form, the same text is a new message.
    form.messages->restartSendMessage();
    form.messages->applySelectionByIds(form.keys);
    QVERIFY(await(form.send("پیام نیمه‌راه")));
    QCOMPARE(form.count("پیام نیمه‌راه"), 2);
}

void SendingTest::sendsOnceWhenTheAnswerIsLost()
{
    SendForm form;
    form.stage.service.next("POST /api/v1/messages", Fault::answerLost());
    QVERIFY(!await(form.send("پیام بی‌پاسخ")));
    QCOMPARE(form.state().message, interruptionNotice());
    QCOMPARE(form.state().sendMessageId, 0);

    QVERIFY(await(form.send("پیام بی‌پاسخ")));
    QCOMPARE(form.row("telegram").sendStatus, Delivery::Success);
    QCOMPARE(form.count("پیام بی‌پاسخ"), 1);
    // From then on the same text is a new message, as is another one before that.
    QVERIFY(await(form.send("پیام بی‌پاسخ")));
    QCOMPARE(form.count("پیام بی‌پاسخ"), 2);
    QCOMPARE(form.posted().size(), 3);
}

void SendingTest::takesAQueuedMessage()
{
    SendForm form({ "telegram" });
    const Json queued { { "status", true }, { "message", "" },
        { "data",
            { { "queued", true }, { "id", 51201.0 },
                { "platform_status",
                    { { { "name", "rubika" }, { "status", "not_selected" } },
                        { { "name", "bale" }, { "status", "running" } } } } } } };
    form.stage.service.next("POST /api/v1/messages", Fault::answered(queued));
    form.stage.service.next("GET /api/v1/messages/51201", Fault::none().held());
    QVERIFY(await(form.send("پیام صفی")));
    QCOMPARE(form.state().sendMessageId, 51201);
    QCOMPARE(form.state().streamStatus, "finished");
    QCOMPARE(form.row("rubika").sendStatus, Delivery::NotChosen);
    QCOMPARE(form.row("bale").sendStatus, Delivery::Running);
    QCOMPARE(form.row("telegram").sendStatus, Delivery::Pending);
    QCOMPARE(form.row("eitaa").sendStatus, Delivery::NotChosen);
    QVERIFY(form.stage.service.waitFor("GET /api/v1/messages/51201"));
}

void SendingTest::renewsAnExpiredToken()
{
    SendForm form;
    form.stage.service.expireAccessTokens();
    QVERIFY(await(form.send("با کلید تازه")));
    QCOMPARE(form.stage.service.requests("POST /api/v1/auth/refresh").size(), 1);
    QCOMPARE(form.posted().size(), 1);
    QCOMPARE(form.count("با کلید تازه"), 1);
}

void SendingTest::sendsNothingWithoutASession()
{
    SendForm form;
    form.stage.secureStore->items.clear();
    QVERIFY(!await(form.send("بی‌صاحب")));
    QCOMPARE(form.state().message, "دسترسی غیرمجاز. لطفاً بعداً تلاش کنید");
    QVERIFY(form.state().streamStatus.isEmpty());
    QVERIFY(form.posted().isEmpty());
}

void SendingTest::returnsWhatNeverLeft()
{
    Stage stage;
    stage.signIn();
    // The service goes down between the look at the token and the message.
    const auto network = stage.container.read(networkServiceProvider);
    stage.container.read(serviceAddressProvider)->url = QUrl("http://127.0.0.1:1");
    const auto messages = stage.container.read(messageControllerProvider);
    QVERIFY(!await(messages->store({ .markdownContent = "نرفته" })));
    QCOMPARE(messages->state().message, "خطا در اتصال به سرور. لطفاً بعداً تلاش کنید");
    QVERIFY(messages->state().streamStatus.isEmpty() && !messages->state().isLoadingStore);
}

void SendingTest::stopsWhenTheScreenCloses()
{
    SendForm form({ "telegram", "bale" }, Pace::ByHand);
    auto sending = form.send("بستن میان راه");
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages"));
    form.stage.service.passTime(960);
    QTRY_VERIFY(form.row("telegram").sendStatus);
    const std::weak_ptr controller = form.messages;
    form.messages.reset();
    QVERIFY(!await(std::move(sending)));
    QTest::qWait(50);
    QVERIFY(controller.expired());
    QVERIFY(form.stage.service.requests("GET /api/v1/messages/*").isEmpty());
}

void SendingTest::sendsOnceWhenTheScreenWasLeft()
{
    SendForm form({ "telegram" }, Pace::ByHand);
    auto left = form.send("نیمه‌راه رهاشده");
    // The draft is stored as soon as the message is on its way.
    const auto stored = toJson(form.messages->clientReference());
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages"));
    form.messages.reset();
    QVERIFY(!await(std::move(left)));

    form.messages = form.stage.container.read(messageControllerProvider);
    await(form.messages->indexChat());
    form.messages->applySelectionByIds(form.keys);
    form.messages->setClientReference(fromJson<ClientReference>(stored));
    auto again = form.send("نیمه‌راه رهاشده");
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages", 2));
    form.stage.service.passTime(960);
    QVERIFY(await(std::move(again)));
    QCOMPARE(form.count("نیمه‌راه رهاشده"), 1);
}

void SendingTest::sendsNothingAfterASignOut()
{
    SendForm form;
    form.stage.service.next("GET /api/v1/comments/my", Fault::none().held());
    auto sending = form.send("پیام کاربر پیشین");
    QVERIFY(form.stage.service.waitFor("GET /api/v1/comments/my"));
    await(form.stage.container.read(logoutProvider)->run());
    form.stage.signIn("09351112233");
    QVERIFY(form.stage.service.release());
    QVERIFY(!await(std::move(sending)));
    QVERIFY(form.posted().isEmpty());
    QVERIFY(!form.state().isLoadingStore);
}

void SendingTest::endsForTheNextUser()
{
    SendForm form({ "telegram" }, Pace::ByHand);
    auto sending = form.send("پیام کاربر پیشین");
    QVERIFY(form.stage.service.waitFor("POST /api/v1/messages"));
    await(form.stage.container.read(logoutProvider)->run());
    form.stage.service.passTime(960);
    QVERIFY(!await(std::move(sending)));
    QCOMPARE(form.state().streamStatus, "finished");
}

void SendingTest::staysReadyWhenTheCallerHasClosed()
{
    SendForm form;
    QVERIFY(!await(form.messages->store({ .isCallerClosed = true, .markdownContent = "دیر" })));
    QVERIFY(form.posted().isEmpty());
    QVERIFY(await(form.send("به‌موقع")));
}

void SendingTest::schedules()
{
    SendForm form;
    const auto account = form.stage.container.read(account::baseControllerProvider);
    const auto due = scheduleInHour();
    form.editor->insertAtCursor("برای فردا");

    form.stage.service.next("POST /api/v1/messages", Fault::declined("این ساعت پر است."));
    QVERIFY(!await(form.messages->store({ .sendAt = due })));
    QCOMPARE(form.state().message, "این ساعت پر است.");
    QVERIFY(!form.editor->isEmpty());

    // A lost answer must not make anybody schedule it twice.
    form.stage.service.next("POST /api/v1/messages", Fault::brokenOff());
    QVERIFY(!await(form.messages->store({ .sendAt = due })));
    QCOMPARE(form.state().message, interruptionNotice());
    QVERIFY(!form.editor->isEmpty());

    QVERIFY(await(form.messages->store({ .sendAt = due })));
    QVERIFY(form.editor->isEmpty());
    QVERIFY(form.state().item && form.state().item->canCancel);
    QCOMPARE(form.state().item->sendAt, due);
    QVERIFY(!form.state().isLoadingStore);
}

void SendingTest::refusesAnAttachmentThatIsTooLarge()
{
    SendForm form;
    form.stage.service.next(
        "POST /api/v1/media", Fault::changed({ { "data", { { "size", 52428801 } } } }));
    QVERIFY(await(form.messages->upload("photo", "a.png")));
    QVERIFY(!await(form.messages->store({ .withMedia = true, .markdownContent = "بزرگ" })));
    QCOMPARE(form.state().message, "حجم فایل نباید بیشتر از ۵۰ مگابایت باشد.");
    QVERIFY(form.posted().isEmpty() && !form.state().isLoadingStore);
    // It does not matter to a message without it.
    QVERIFY(await(form.send("بدون پیوست")));
    QVERIFY(find(form.posted().first(), "media_id")->is_null());
}

PALINDORVEX_TEST(SendingTest)
#include "sending_test.moc"
