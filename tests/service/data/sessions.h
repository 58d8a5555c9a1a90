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
/// A token contains its phone number, device, generation and expiry, so that a client stays signed
/// in when the stand-in is restarted.
class Sessions {
public:
    Sessions(Clock& clock, const QString& phone, bool established);

    Tokens start(const QString& deviceName, const QString& deviceType);
    /// The id of the device to which this access token belongs; 0 when the token is not valid.
    int holder(const QString& accessToken);
    /// New tokens for a refresh token; empty when that was used before, or its device is signed
    /// out.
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
        /// The number of renewals. Tokens of older generations are refused.
        int generation = 1;
        /// Whether the device has used its newest tokens, which proves that it got them.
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
