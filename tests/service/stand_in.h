#pragma once

#include "service/clock.h"
#include "service/data/sessions.h"
#include "service/fault.h"

#include <QTcpServer>
#include <QTcpSocket>
#include <QUrl>

#include <chrono>

namespace palindorvex {

namespace service {
class Service;
struct Answer;
}

using service::Pace;
using ServiceRequest = service::Request;

/// The hosted service for tests and for ./dev run: a real HTTP server with a bookshop's data in
/// memory.
///
///     StandIn service;
///     client.setAddress(service.url());
///     service.next("GET /api/v1/me", Fault::refused(503));
///     …
///     QVERIFY(service.waitFor("GET /api/v1/me", 2));
///
/// It runs on the event loop of its thread and never blocks. The sign-in code is always 12345, also
/// for messengers' accounts. Those whose number doesn't end in 0 have the two-step password 1234.
///
/// 09121234567 opens the shop with its history. The same shop has a single AutoSend rule and a
/// single automatic reply under 09121234568, none under 09121234569, and trouble with its
/// messengers under 09121234560. Every other number opens a new and empty account.
///
/// With PALINDORVEX_MIXED_TITLES=1 in the environment, the titles in its answers begin with a Latin
/// name, a flag, an emoji or a digit.
///
/// Requests are named by method and path, in which "*" stands for anything:
/// "POST /api/v1/messages/*/retry".
class StandIn : public QObject {
    Q_OBJECT
public:
    static constexpr auto phone = "09121234567";
    static constexpr int always = -1;

    /// Starts to listen at once, on a free port if none is given.
    explicit StandIn(Pace pace = Pace::Fast, quint16 port = 0);
    ~StandIn() override;

    bool isListening() const { return m_http.isListening(); }
    /// The service's address without a path, as the build settings have it.
    QUrl url() const;
    /// Takes the service down: it closes all connections and accepts none. Its data stays.
    void setDown(bool isDown);

    /// The requests that the service has received, in their order.
    QList<ServiceRequest> requests(const QString& pattern = "*") const;
    void forgetRequests() { m_requests.clear(); }
    /// Runs the event loop until `count` such requests have been received. Returns false if that
    /// takes too long.
    bool waitFor(const QString& pattern, int count = 1, int milliseconds = 15'000);

    /// Plans a fault for the next such requests. Several faults for one request follow each other.
    void next(const QString& pattern, const Fault& fault, int times = 1);
    void clearFaults() { m_faults.clear(); }
    /// Sends the oldest answer that was held back. Returns false if there is none.
    bool release();

    /// Lets the service's time pass, in which deliveries and pairings go on, tokens expire and
    /// scheduled messages go out.
    void passTime(qint64 milliseconds);
    /// Sets how far the computer's clock is ahead of the service's.
    void setComputerAhead(std::chrono::seconds time);

    // Signing in
    service::Tokens signIn(const QString& phone = StandIn::phone);
    void expireAccessTokens();
    void setAccessTokenLifetime(int seconds);

    /// Lets all addresses of files run out that were given until now.
    void expireFileAddresses();
    /// Signs the addresses of files alike in all answers, for tests that compare whole records.
    void keepSignatures();

    // The shop's data
    /// The `data` of the service's answer to a GET request, such as "/api/v1/messages/51201".
    Json data(const QString& pathAndQuery);
    /// The ids of the messenger's chats that take messages.
    QList<int> chats(const QString& messenger) const;
    /// Opens a chat room whose messages go to these chats.
    void openRoom(int room, const QList<int>& chats);
    /// Puts a messenger into a condition of data/health.cpp, such as "connected" or
    /// "webhook_missing".
    void setCondition(const QString& messenger, const QString& condition);
    /// Makes all deliveries to this messenger fail from now on. An empty reason lets them succeed
    /// again.
    void failDeliveries(const QString& messenger, const QString& reason);

Q_SIGNALS:
    void received(const QString& method, const QString& path);

private:
    struct Planned {
        QString pattern;
        Fault fault;
        int times;
    };
    using Connection = std::shared_ptr<service::Connection>;

    void begin(const service::Request& head, const Connection& connection);
    void handle(service::Request request, const Connection& connection);
    QList<Planned>::iterator plannedFor(const service::Request& request);
    Fault takeFault(const service::Request& request);
    void respond(const service::Request& request, const Fault& fault, const Connection& connection);
    void write(const service::Answer& answer, const Fault& fault, const Connection& connection);
    service::Answer control(const service::Request& request);
    service::Headers withDate(service::Headers headers) const;

    /// The HTTP server is the first member, so that it is destroyed after everything that may hold
    /// a connection.
    service::HttpServer m_http;
    quint16 m_port;
    /// Keeps the port occupied while the service is down.
    QTcpSocket m_portHolder;
    std::unique_ptr<service::Service> m_service;
    QList<ServiceRequest> m_requests;
    QList<Planned> m_faults;
    QList<std::function<void()>> m_held;
};

}
