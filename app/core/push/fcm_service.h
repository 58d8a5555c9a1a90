#pragma once

#include "core/push/notification_navigator.h"
#include "core/storage/preferences.h"
#include "engine/services.h"

#include <QCoroTask>

namespace palindorvex {

/// A message as it was pushed.
struct PushMessage {
    /// Says what to show and what opening it does.
    Json data = boost::json::object();
    /// What the message's own notification says; the data's words go before it.
    QString title;
    QString body;
};

/// Messages that the service pushes to this device. Only some editions have them; on the others
/// this does nothing.
class FCMService {
public:
    using TapHandler = std::function<void(const NotificationPayload&)>;
    /// Tells the service where to push to.
    using TokenHandler = std::function<QCoro::Task<>(QString token)>;

    FCMService(std::shared_ptr<engine::PushCore> push, std::shared_ptr<Preferences> preferences);

    QCoro::Task<> initialize(TapHandler onTap, TokenHandler onToken);
    /// Empty where there is no push messaging.
    QCoro::Task<QString> getToken();
    QCoro::Task<> showLocalNotification(PushMessage message);

private:
    bool isSupported() const { return m_push && m_push->isAvailable(); }
    QCoro::Task<> saveToken(TokenHandler onToken);

    std::shared_ptr<engine::PushCore> m_push;
    std::shared_ptr<Preferences> m_preferences;
};

/// Given by the program at start-up, from what the host registered.
inline const Provider<engine::PushCore> pushCoreProvider { "pushCoreProvider", Lifetime::Run,
    [](Container&) -> std::shared_ptr<engine::PushCore> { return nullptr; } };

inline const Provider<FCMService> fcmServiceProvider { "fcmServiceProvider", Lifetime::Run,
    [](Container& container) {
        return std::make_shared<FCMService>(
            container.read(pushCoreProvider), container.read(preferencesProvider));
    } };

}
