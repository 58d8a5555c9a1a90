#include "service/stand_in.h"

#include "service/service.h"

#include <QEventLoop>
#include <QRandomGenerator>

#include <set>

namespace palindorvex {

using service::Answer;
using service::Request;

namespace {

/// Merges JSON as RFC 7386 says: objects are merged, null removes a key, and anything else replaces
/// the value.
void merge(Json& target, const Json& changes)
{
    if (!changes.is_object()) {
        target = changes;
        return;
    }
    if (!target.is_object())
        target = boost::json::object();
    for (const auto& [key, value] : changes.get_object()) {
        if (value.is_null())
            target.get_object().erase(key);
        else
            merge(target.get_object()[key], value);
    }
}

/// Puts a Latin name, a flag, an emoji or a number before every Persian title and name in the
/// answer. The same title always gets the same beginning.
void mixTitles(Json& json)
{
    static constexpr const char* beginnings[] = { "Tea House | ", "🇮🇷 ", "🌹 ", "24 " };
    if (auto* list = json.if_array())
        std::ranges::for_each(*list, mixTitles);
    auto* object = json.if_object();
    if (!object)
        return;
    static const std::set<std::string_view> titles { "title", "chat_title", "sender",
        "display_name" };
    for (auto& [key, value] : *object) {
        const auto title = value.is_string() ? toQString(value.get_string()) : QString();
        if (titles.contains(key) && title.isRightToLeft())
            value = toJsonString(beginnings[qHash(title) % std::size(beginnings)] + title);
        else
            mixTitles(value);
    }
}

}

StandIn::StandIn(Pace pace, quint16 port)
    : m_http([this](const Request& head, const Connection& connection) { begin(head, connection); },
          [this](Request request, const Connection& connection) {
              handle(std::move(request), connection);
          })
{
    m_http.listen(QHostAddress::LocalHost, port);
    m_port = m_http.serverPort();
    m_service = std::make_unique<service::Service>(pace, url().toString());
}

StandIn::~StandIn() = default;

QUrl StandIn::url() const { return QUrl(QString("http://127.0.0.1:%1").arg(m_port)); }

void StandIn::setDown(bool isDown)
{
    if (!isDown) {
        m_portHolder.abort();
        m_http.listen(QHostAddress::LocalHost, m_port);
        return;
    }
    m_http.close();
    // The port is kept occupied, so that no other test gets it meanwhile.
    m_portHolder.bind(QHostAddress::LocalHost, m_port, QAbstractSocket::ReuseAddressHint);
    for (auto* connection : m_http.findChildren<QTcpSocket*>())
        connection->abort();
}

QList<ServiceRequest> StandIn::requests(const QString& pattern) const
{
    QList<ServiceRequest> matching;
    std::ranges::copy_if(m_requests, std::back_inserter(matching),
        [&](const Request& request) { return service::fits(pattern, request); });
    return matching;
}

bool StandIn::waitFor(const QString& pattern, int count, int milliseconds)
{
    QEventLoop loop;
    const auto check = [&] {
        if (requests(pattern).size() >= count)
            loop.quit();
    };
    connect(this, &StandIn::received, &loop, check);
    QTimer::singleShot(milliseconds, &loop, &QEventLoop::quit);
    if (requests(pattern).size() < count)
        loop.exec();
    return requests(pattern).size() >= count;
}

void StandIn::next(const QString& pattern, const Fault& fault, int times)
{
    m_faults.append({ pattern, fault, times });
}

bool StandIn::release()
{
    if (m_held.isEmpty())
        return false;
    m_held.takeFirst()();
    return true;
}

void StandIn::passTime(qint64 milliseconds) { m_service->clock.pass(milliseconds); }

void StandIn::setComputerAhead(std::chrono::seconds time)
{
    m_service->clock.setMachineAhead(std::chrono::milliseconds(time).count());
}

service::Tokens StandIn::signIn(const QString& phone)
{
    return m_service->account(phone).sessions.start("رایانهٔ آزمایش", "windows");
}

void StandIn::expireAccessTokens()
{
    for (auto& [phone, account] : m_service->accounts())
        account->sessions.expireAccessTokens();
}

void StandIn::expireFileAddresses() { m_service->media.expireSignatures(); }

void StandIn::keepSignatures() { m_service->media.keepSignatures(); }

void StandIn::setAccessTokenLifetime(int seconds)
{
    m_service->account(phone).sessions.setLifetime(seconds);
}

Json StandIn::data(const QString& pathAndQuery)
{
    const QUrl url(pathAndQuery);
    const Request request { .method = "GET", .path = url.path(), .query = QUrlQuery(url.query()) };
    const auto answer = m_service->account(phone).router.handle(request);
    const auto body = answer ? parseJson(answer->body) : Json();
    const auto* data = find(body, "data");
    return data ? *data : Json();
}

QList<int> StandIn::chats(const QString& messenger) const
{
    QList<int> chats;
    for (const auto& chat : m_service->account(phone).messengers.chats()) {
        if (chat.messenger == messenger && service::isTrue(chat.record, "can_send"))
            chats.append(chat.id);
    }
    return chats;
}

void StandIn::openRoom(int room, const QList<int>& chats)
{
    m_service->account(phone).messages.chatsOfRoom
        = [=](int asked) { return asked == room ? chats : QList<int>(); };
}

void StandIn::setCondition(const QString& messenger, const QString& condition)
{
    Q_ASSERT(service::isCondition(condition));
    m_service->account(phone).messengers.find(messenger)->condition = condition;
}

void StandIn::failDeliveries(const QString& messenger, const QString& reason)
{
    m_service->account(phone).messengers.obstruct(messenger, reason);
}

/// Lets a bad line act on the request while its body is still on the way.
void StandIn::begin(const Request& head, const Connection& connection)
{
    const auto planned = plannedFor(head);
    if (planned == m_faults.end() || head.path.startsWith("/stand-in/"))
        return;
    const auto& fault = planned->fault;
    if (fault.m_bytesPerSecond)
        connection->slowDown(fault.m_bytesPerSecond);
    if (fault.m_silent)
        connection->breakSilently();
    if (fault.m_silent && fault.m_kind == Fault::Kind::BrokenOff)
        handle(head, connection);
}

void StandIn::handle(Request request, const Connection& connection)
{
    if (request.path.startsWith("/stand-in/")) {
        write(control(request), {}, connection);
        return;
    }
    m_requests.append(request);
    const auto fault = takeFault(request);
    respond(request, fault, connection);
    Q_EMIT received(request.method, request.path);
}

QList<StandIn::Planned>::iterator StandIn::plannedFor(const Request& request)
{
    return std::ranges::find_if(
        m_faults, [&](const Planned& planned) { return service::fits(planned.pattern, request); });
}

Fault StandIn::takeFault(const Request& request)
{
    const auto planned = plannedFor(request);
    if (planned == m_faults.end())
        return {};
    const auto fault = planned->fault;
    if (planned->times > 0 && --planned->times == 0)
        m_faults.erase(planned);
    return fault;
}

void StandIn::respond(const Request& request, const Fault& fault, const Connection& connection)
{
    using Kind = Fault::Kind;
    Answer answer;
    if (fault.m_kind == Kind::Replaced)
        answer = { fault.m_status, fault.m_headers, fault.m_body };
    else if (fault.m_kind != Kind::BrokenOff)
        answer = m_service->answer(request);
    static const bool mixesTitles = qEnvironmentVariableIsSet("PALINDORVEX_MIXED_TITLES");
    if (auto body = mixesTitles ? parseJson(answer.body) : Json(); !body.is_null()) {
        mixTitles(body);
        answer.body = toBytes(body);
    }
    if (request.method == "HEAD") {
        answer.headers.emplaceBack("Content-Length", QByteArray::number(answer.body.size()));
        answer.body.clear();
    }

    const auto send = [=, this] { write(answer, fault, connection); };
    // A person who tries the program should see it wait, as it does over a real network.
    const int latency = m_service->clock.pace() == Pace::Lifelike
        ? 60 + QRandomGenerator::global()->bounded(160)
        : 0;
    if (fault.m_held)
        m_held.append(send);
    else if (const auto delay = fault.m_delay + latency)
        QTimer::singleShot(delay, this, send);
    else
        send();
}

service::Headers StandIn::withDate(service::Headers headers) const
{
    const auto now = m_service->clock.now().toUTC();
    headers.emplaceBack(
        "Date", QLocale::c().toString(now, "ddd, dd MMM yyyy HH:mm:ss 'GMT'").toLatin1());
    return headers;
}

void StandIn::write(const Answer& answer, const Fault& fault, const Connection& connection)
{
    using Kind = Fault::Kind;
    if (fault.m_kind == Kind::BrokenOff || fault.m_kind == Kind::AnswerLost) {
        connection->breakOff();
    } else if (answer.later) {
        m_service->clock.after(
            answer.after, [=, this, later = answer.later] { write(later(), fault, connection); });
    } else if (answer.stream) {
        connection->begin(answer.status, withDate(answer.headers));
        answer.stream(std::make_shared<service::EventStream>(connection, fault.m_events));
    } else {
        auto body = answer.body;
        if (fault.m_kind == Kind::Changed) {
            auto json = parseJson(body);
            merge(json, fault.m_changes);
            body = toBytes(json);
        }
        if (body.startsWith('{'))
            body = m_service->media.withSignatures(body);
        connection->answer(answer.status, withDate(answer.headers), body);
        if (fault.m_silent)
            connection->breakOff();
    }
}

}
