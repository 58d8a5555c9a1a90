/*
 * Keeps the devices on which one customer is signed in and issues, checks and renews their tokens.
 * start and renew both end in issue, which writes the session's id and generation into an access
 * and a refresh token. holder and renew both go through find, which takes those values out of the
 * token again and compares them with the stored session. The generation and isRenewalKnown
 * together decide which refresh token still works: renew raises the one and clears the other, and
 * holder sets the flag again.
 */
#include "service/data/sessions.h"

namespace palindorvex::service {

namespace {

// Places in the split token, which reads kind, phone, session id, generation and expiry in
// seconds. The kind is at place 0. issue must write the same order.
constexpr int phonePlace = 1, sessionPlace = 2, generationPlace = 3, endPlace = 4;

QStringList parts(const QString& token)
{
    // Yields either exactly five parts or none, so a caller that has ruled out the empty list may
    // index any place. The phone must therefore contain no dot.
    const auto parts = token.split('.');
    return parts.size() == 5 ? parts : QStringList();
}

}

Sessions::Sessions(Clock& clock, const QString& phone, bool established)
    : m_clock(clock)
    , m_phone(phone)
{
    if (!established)
        return;
    const auto now = clock.now();
    m_sessions = {
        { 1, "گوشی نیلوفر", "android", {}, now.addDays(-140), now.addSecs(-40 * 60) },
        { 2, "رایانهٔ صندوق", "windows", {}, now.addDays(-61), now.addDays(-1) },
        { 3, "مرورگر دفتر انتشارات", "web",
            "Mozilla/5.0 (X11; Linux x86_64; rv:121.0) Gecko/20100101 Firefox/121.0",
            now.addDays(-19), now.addDays(-6) },
    };
}

Tokens Sessions::start(const QString& deviceName, const QString& deviceType)
{
    // Ended sessions stay in the vector, so signing out the last device does not free its id for
    // the next one.
    const int id = m_sessions.empty() ? 1 : m_sessions.back().id + 1;
    m_sessions.push_back({ id, deviceName, deviceType, {}, m_clock.now(), m_clock.now() });
    return issue(m_sessions.back());
}

int Sessions::holder(const QString& accessToken)
{
    auto* session = find(accessToken, "access");
    // expireAccessTokens sets this flag to refuse tokens whose own expiry is still ahead.
    if (!session || session->expired)
        return 0;
    const auto end = parts(accessToken)[endPlace].toLongLong();
    if (end <= m_clock.now().toSecsSinceEpoch())
        return 0;
    session->lastUsedAt = m_clock.now();
    session->isRenewalKnown = true;
    return session->id;
}

std::optional<Tokens> Sessions::renew(const QString& refreshToken)
{
    auto* session = find(refreshToken, "refresh");
    if (!session)
        return {};
    // With session and token both at generation 3, the session moves to 4. If that answer is lost
    // and the client sends its token of generation 3 again, find accepts it as the last one, and
    // the session stays at 4 while new tokens are issued.
    if (parts(refreshToken)[generationPlace].toInt() == session->generation) {
        ++session->generation;
        session->isRenewalKnown = false;
    }
    // Without this, holder would go on refusing the session after expireAccessTokens, even with
    // the new access token.
    session->expired = false;
    return issue(*session);
}

void Sessions::expireAccessTokens()
{
    for (auto& session : m_sessions)
        session.expired = true;
}

Sessions::Session* Sessions::find(const QString& token, const QString& kind)
{
    const auto said = parts(token);
    if (said.isEmpty() || said[0] != kind || said[phonePlace] != m_phone)
        return nullptr;
    const auto id = said[sessionPlace].toInt();
    const auto generation = said[generationPlace].toInt();
    for (auto& session : m_sessions) {
        if (session.id != id)
            continue;
        // The client may never have got its new tokens. Until it uses them, the old refresh token
        // stays valid.
        const bool isLast
            = kind == "refresh" && !session.isRenewalKnown && generation == session.generation - 1;
        const bool isGood = generation == session.generation || isLast;
        // A known id is decided here, so a signed-out device does not reach the code below and get
        // added again.
        return !session.ended && isGood ? &session : nullptr;
    }
    // The device has signed in before this stand-in was started, and keeps its tokens.
    m_sessions.push_back(
        { id, "این رایانه", "windows", {}, m_clock.now(), m_clock.now(), generation });
    // The pointer leads into the vector, and a later push_back may move the elements, so it is for
    // immediate use.
    return &m_sessions.back();
}

Tokens Sessions::issue(const Session& session) const
{
    // The expiry travels in the token and holder reads it from there, so setLifetime affects only
    // tokens issued afterwards.
    const auto accessEnd = m_clock.now().addSecs(m_lifetime);
    const auto refreshEnd = m_clock.now().addDays(60);
    const auto token = [&](const QString& kind, const QDateTime& end) {
        return QStringList { kind, m_phone, QString::number(session.id),
            QString::number(session.generation), QString::number(end.toSecsSinceEpoch()) }
            .join('.');
    };
    return { token("access", accessEnd), token("refresh", refreshEnd), accessEnd, refreshEnd };
}

json::array Sessions::list(int current) const
{
    json::array list;
    for (auto session = m_sessions.rbegin(); session != m_sessions.rend(); ++session) {
        if (session->ended)
            continue;
        list.push_back(
            { { "id", session->id }, { "device_name", toJsonString(session->deviceName) },
                { "device_type", toJsonString(session->deviceType) },
                { "browser", orNull(session->browser) }, { "user_agent", nullptr },
                { "is_current", session->id == current },
                { "last_used_at", instant(session->lastUsedAt) },
                { "created_at", instant(session->createdAt) } });
    }
    return list;
}

bool Sessions::end(int id)
{
    for (auto& session : m_sessions) {
        if (session.id == id && !session.ended) {
            session.ended = true;
            return true;
        }
    }
    return false;
}

void Sessions::endOthers(int current)
{
    for (auto& session : m_sessions)
        session.ended = session.ended || session.id != current;
}

QString Sessions::phoneOf(const QString& token)
{
    const auto said = parts(token);
    return said.isEmpty() ? QString() : said[phonePlace];
}

}
