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
/// It runs on the event loop of its thread and never blocks. The phone 09121234567 opens the shop
/// with its history, any other 09… number a new and empty account; the code is always 12345. The
/// same shop has one automatic rule only under 09121234568, none under 09121234569, and is in
/// trouble with its messengers under 09121234560.
/// Messenger accounts take the same code, and those whose number doesn't end in 0 have the two-step
/// password 1234.
///
/// With PALINDORVEX_MIXED_TITLES=1 in the environment, the titles in its answers begin with a Latin
/// name, a flag, an emoji or a digit.
///
/// Requests are named by method and path, "*" standing for anything: "POST
/// /api/v1/messages/*/retry".
class StandIn : public QObject {
    Q_OBJECT
public:
    static constexpr auto phone = "09121234567";
    static constexpr int always = -1;

    /// Listens at once; on a free port unless one is given.
    explicit StandIn(Pace pace = Pace::Fast, quint16 port = 0);
    ~StandIn() override;

    bool isListening() const { return m_socket->isListening(); }
    /// Without a path, as the build settings name it.
    QUrl url() const;
    /// Down, it breaks all connections off and takes none; nothing is forgotten.
    void setDown(bool isDown);

    // What it was asked, in order.
    QList<ServiceRequest> requests(const QString& pattern = "*") const;
    void forgetRequests() { m_requests.clear(); }
    /// Runs the event loop until so many such requests have come in; false when they don't.
    bool waitFor(const QString& pattern, int count = 1, int milliseconds = 15'000);

    // What goes wrong. Faults for the same request are used up one after the other.
    void next(const QString& pattern, const Fault& fault, int times = 1);
    void clearFaults() { m_faults.clear(); }
    /// Lets go the oldest answer that a fault holds back; false when there is none.
    bool release();

    // Time: how far deliveries, pairings, tokens and scheduled messages have got.
    void passTime(qint64 milliseconds);
    /// The computer's own clock is so far ahead of the service's.
    void setComputerAhead(std::chrono::seconds time);

    // The sign-in.
    service::Tokens signIn(const QString& phone = StandIn::phone);
    void expireAccessTokens();
    void setAccessTokenLifetime(int seconds);

    // The shop.
    /// The `data` with which it would answer this GET now, such as "/api/v1/messages/51201".
    Json data(const QString& pathAndQuery);
    /// The chats of a messenger that take messages.
    QList<int> chats(const QString& messenger) const;
    /// Messages to this chat room go to these chats.
    void openRoom(int room, const QList<int>& chats);
    /// Puts a messenger into a condition of data/health.cpp, such as "connected" or
    /// "webhook_missing".
    void setCondition(const QString& messenger, const QString& condition);
    /// Deliveries to this messenger fail for that reason from now on; an empty one mends it.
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

    void handle(service::Request request, const Connection& connection);
    Fault takeFault(const service::Request& request);
    void respond(const service::Request& request, const Fault& fault, const Connection& connection);
    void write(const service::Answer& answer, const Fault& fault, const Connection& connection);
    service::Answer control(const service::Request& request);
    service::Headers withDate(service::Headers headers) const;

    /// Outlives everything that may still hold a connection.
    service::HttpServer m_http;
    QTcpServer* m_socket;
    quint16 m_port;
    /// Keeps the port while the service is down.
    QTcpSocket m_portHolder;
    std::unique_ptr<service::Service> m_service;
    QList<ServiceRequest> m_requests;
    QList<Planned> m_faults;
    QList<std::function<void()>> m_held;
};

}
