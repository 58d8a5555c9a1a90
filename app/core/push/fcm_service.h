#pragma once

#include "core/push/notification_navigator.h"
#include "core/storage/preferences.h"
#include "core/system/native_services.h"

#include <QCoroTask>

namespace palindorvex {

/// A push message as it arrived.
struct PushMessage {
    /// Says what the notification shows and what opening it does.
    Json data = boost::json::object();
    /// The message's own words, shown where `data` has no "title" or "body".
    QString title;
    QString body;
};

/// Receives messages that the service pushes to this device, and shows notifications. Only some
/// editions have push messages; in the others this does nothing.
class FCMService {
public:
    using TapHandler = std::function<void(const NotificationPayload&)>;
    /// Hands this device's push token to the service.
    using TokenHandler = std::function<QCoro::Task<>(QString token)>;

    FCMService(std::shared_ptr<engine::PushCore> push, std::shared_ptr<Preferences> preferences);

    QCoro::Task<> initialize(TapHandler onTap, TokenHandler onToken);
    /// This device's push token; empty in an edition without push messages.
    QCoro::Task<QString> getToken();
    QCoro::Task<> showLocalNotification(PushMessage message);

private:
    bool isSupported() const { return m_push && m_push->isAvailable(); }
    QCoro::Task<> saveToken(TokenHandler onToken);

    std::shared_ptr<engine::PushCore> m_push;
    std::shared_ptr<Preferences> m_preferences;
};

inline const Provider<FCMService> fcmServiceProvider { "fcmServiceProvider", Lifetime::Run,
    [](Container& container) {
        return std::make_shared<FCMService>(
            container.read(pushCoreProvider), container.read(preferencesProvider));
    } };

}
