#include "service/stand_in.h"

#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QSignalSpy>
#include <QTest>

using namespace palindorvex;

class ServiceSmokeTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init()
    {
        // The new service is built before the assignment destroys the old one, so for a moment two
        // may exist. That is why request() asks for the address anew.
        m_service = std::make_unique<StandIn>(Pace::ByHand);
        m_token = m_service->signIn().access;
    }

    void answersOnlyTheSignedIn()
    {
        QCOMPARE(status(finished(get("/api/v1/me"))), 200);
        m_service->expireAccessTokens();
        QCOMPARE(status(finished(get("/api/v1/me"))), 401);
        // The refused request is counted as well.
        QCOMPARE(m_service->requests("GET /api/v1/me").size(), 2);
    }

    void faultsAreUsedUpOneByOne()
    {
        m_service->next("GET /api/v1/me", Fault::refused(503));
        m_service->next("GET /api/v1/platforms", Fault::brokenOff(), StandIn::always);
        // This second fault for the same path waits behind the 503. Its null takes "data" out of
        // the answer, so the expected body has the changed message and the untouched status.
        m_service->next(
            "GET /api/v1/me", Fault::changed({ { "message", "دیگر" }, { "data", nullptr } }));
        QCOMPARE(status(finished(get("/api/v1/me"))), 503);
        QCOMPARE(finished(get("/api/v1/platforms"))->error(), QNetworkReply::RemoteHostClosedError);
        QCOMPARE(parseJson(finished(get("/api/v1/me"))->readAll()),
            Json({ { "status", true }, { "message", "دیگر" } }));
        QCOMPARE(status(finished(get("/api/v1/me"))), 200);
    }

    void heldAnswersArriveWhenReleased()
    {
        m_service->next("GET /api/v1/me", Fault::none().held());
        const auto early = get("/api/v1/me");
        // Without this wait, the reply could be unfinished merely because its request hadn't
        // arrived.
        QVERIFY(m_service->waitFor("GET /api/v1/me"));
        QCOMPARE(status(finished(get("/api/v1/platforms"))), 200);
        QVERIFY(!early->isFinished());
        QVERIFY(m_service->release());
        QCOMPARE(status(finished(early)), 200);
    }

    void sendsMessengerByMessengerAsTimePasses()
    {
        const auto reply = send("one");
        QVERIFY(m_service->waitFor("POST /api/v1/messages"));
        m_service->passTime(1000);
        // One event is due after the first second. peek leaves it in the buffer, so that readAll
        // below counts both.
        QTRY_COMPARE(reply->peek(10000).count("data:"), 1);
        m_service->passTime(10000);
        QCOMPARE(finished(reply)->readAll().count("data:"), 2);
        // The same reference is sent again: both events come without any passing of time, and the
        // total stays at one message.
        QCOMPARE(finished(send("one"))->readAll().count("data:"), 2);
        QCOMPARE(find(m_service->data("/api/v1/messages?per_page=1&search=probe"), "meta")
                     ->at("total")
                     .as_int64(),
            1);
    }

    void deliversOnWhenTheStreamBreaks()
    {
        m_service->next("POST /api/v1/messages", Fault::brokenAfter(1));
        const auto reply = send("two");
        QVERIFY(m_service->waitFor("POST /api/v1/messages"));
        m_service->passTime(10000);
        // The client sees one of two events, yet afterwards no message is left pending.
        QCOMPARE(finished(reply)->readAll().count("data:"), 1);
        const auto page = m_service->data("/api/v1/messages?per_page=1&search=probe");
        QVERIFY(!toBytes(page).contains("pending"));
    }

    void sendsWhatIsScheduledWhenItsTimeComes()
    {
        const auto waiting = [this] {
            const auto page = m_service->data("/api/v1/messages?per_page=200&status=scheduled");
            return toBytes(page).count("\"can_cancel\":true");
        };
        const auto before = waiting();
        // Three days are 259,200,000 ms, which still fits an int. Some messages fall due in that
        // time and others must remain.
        m_service->passTime(3 * 24 * 3600 * 1000);
        QVERIFY(waiting() < before);
        QVERIFY(waiting() > 0);
    }

    void survivesClientsThatLeave()
    {
        const auto reply = send("three");
        QVERIFY(m_service->waitFor("POST /api/v1/messages"));
        reply->abort();
        QCOMPARE(status(finished(get("/api/v1/me"))), 200);
        m_service->passTime(10000);
        const auto last = send("four");
        QVERIFY(m_service->waitFor("POST /api/v1/messages", 2));
        // The service goes while the last reply is still open.
        m_service.reset();
    }

private:
    using Reply = std::shared_ptr<QNetworkReply>;

    QNetworkRequest request(const QString& path) const
    {
        QNetworkRequest request(QUrl(m_service->url().toString() + path));
        request.setRawHeader("Authorization", "Bearer " + m_token.toUtf8());
        return request;
    }

    Reply get(const QString& path) { return Reply(m_network.get(request(path))); }

    Reply send(const char* reference)
    {
        auto post = request("/api/v1/messages");
        post.setHeader(QNetworkRequest::ContentTypeHeader, "application/json");
        // One chat from each of two messengers, joined by a comma, which is why a full stream has
        // two events.
        const auto chats = std::to_string(m_service->chats("telegram").first()) + ","
            + std::to_string(m_service->chats("eitaa").first());
        return Reply(m_network.post(post,
            toBytes({ { "content", "probe" }, { "chats", chats }, { "client_ref", reference } })));
    }

    static Reply finished(Reply reply)
    {
        // A signal that has already been emitted would not be caught, and the wait would last
        // until its timeout.
        if (!reply->isFinished())
            QSignalSpy(reply.get(), &QNetworkReply::finished).wait();
        return reply;
    }

    static int status(const Reply& reply)
    {
        return reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    }

    std::unique_ptr<StandIn> m_service;
    QNetworkAccessManager m_network;
    QString m_token;
};

QTEST_GUILESS_MAIN(ServiceSmokeTest)
#include "service_smoke_test.moc"
