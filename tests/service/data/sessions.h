#pragma once

#include "service/clock.h"
#include "service/data/wire.h"

namespace palindorvex::service {

struct Tokens {
    QString access;
    QString refresh;
    QDateTime accessExpiresAt;
    QDateTime refreshExpiresAt;
};

/// The devices on which one customer is signed in, with their tokens.
///
/// A token names its phone, device, generation and end, so that a client stays signed in when the
/// service itself starts anew.
class Sessions {
public:
    Sessions(Clock& clock, const QString& phone, bool established);

    Tokens start(const QString& deviceName, const QString& deviceType);
    /// The device that holds this access token; 0 when the token is not, or no longer, good.
    int holder(const QString& accessToken);
    /// Both tokens anew; nothing when the refresh token was used before or its device signed out.
    std::optional<Tokens> renew(const QString& refreshToken);
    void expireAccessTokens();
    void setLifetime(int seconds) { m_lifetime = seconds; }

    json::array list(int current) const;
    bool end(int session);
    void endOthers(int session);

    static QString phoneOf(const QString& token);

private:
    struct Session {
        int id = 0;
        QString deviceName;
        QString deviceType;
        QString browser;
        QDateTime createdAt;
        QDateTime lastUsedAt;
        /// Counts the renewals: tokens of an older generation are refused.
        int generation = 1;
        /// The device has used its newest tokens.
        bool isRenewalKnown = true;
        bool expired = false;
        bool ended = false;
    };
    Session* find(const QString& token, const QString& kind);
    Tokens issue(const Session& session) const;

    Clock& m_clock;
    QString m_phone;
    int m_lifetime = 3600;
    std::vector<Session> m_sessions;
};

}
