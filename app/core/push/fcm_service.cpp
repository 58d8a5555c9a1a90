#include "core/push/fcm_service.h"

#include "core/network/http_client.h"

#include <QCoroFuture>

#include <QDateTime>
#include <QPromise>

namespace palindorvex {

namespace {

constexpr auto tokenKey = "fcm_token";
/// Whether the service may not have got the stored token yet.
constexpr auto needsSyncKey = "fcm_token_needs_sync";

QString wordsOf(const Json& data, std::string_view key, const QString& otherwise)
{
    const auto* text = find(data, key);
    return text && text->is_string() ? toQString(text->get_string()) : otherwise;
}

int idOf(const Json& data)
{
    bool isNumber = false;
    const auto* id = find(data, "notification_id");
    const auto text = !id ? QString()
        : id->is_string() ? toQString(id->get_string())
                          : toQString(serialize(*id));
    const int number = text.toInt(&isNumber);
    return isNumber ? number : int(QDateTime::currentMSecsSinceEpoch() % 2147483647);
}

QCoro::Task<QByteArray> picture(QString address)
{
    if (address.isEmpty())
        co_return {};
    HttpClient client;
    const auto answer = co_await client.send({ .path = address });
    co_return answer ? answer->body : QByteArray();
}

}

FCMService::FCMService(
    std::shared_ptr<engine::PushCore> push, std::shared_ptr<Preferences> preferences)
    : m_push(std::move(push))
    , m_preferences(std::move(preferences))
{
}

QCoro::Task<> FCMService::initialize(TapHandler onTap, TokenHandler onToken)
{
    if (!isSupported())
        co_return;
    m_push->start([onTap](const QByteArray& payload) {
        if (const auto data = parseJson(payload); data.is_object())
            onTap(NotificationPayload::fromMap(data));
    });
    co_await saveToken(onToken);
}

QCoro::Task<> FCMService::saveToken(TokenHandler onToken)
{
    const auto token = co_await getToken();
    if (token.isEmpty())
        co_return;
    const bool isNew = m_preferences->value(tokenKey).toString() != token;
    m_preferences->setValue(tokenKey, token);
    if (!isNew && !m_preferences->value(needsSyncKey).toBool())
        co_return;
    m_preferences->setValue(needsSyncKey, true);
    co_await onToken(token);
    m_preferences->setValue(needsSyncKey, false);
}

QCoro::Task<QString> FCMService::getToken()
{
    if (!isSupported())
        co_return {};
    const auto promise = std::make_shared<QPromise<QString>>();
    promise->start();
    m_push->token([promise](const QString& token) {
        promise->addResult(token);
        promise->finish();
    });
    co_return co_await promise->future();
}

QCoro::Task<> FCMService::showLocalNotification(PushMessage message)
{
    engine::PushCore::Notification notification;
    notification.title = wordsOf(message.data, "title", message.title);
    notification.body = wordsOf(message.data, "body", message.body);
    if (!isSupported() || (notification.title.isEmpty() && notification.body.isEmpty()))
        co_return;
    notification.id = idOf(message.data);
    notification.payload = toBytes(message.data);
    notification.picture = co_await picture(wordsOf(message.data, "image_url", {}));
    m_push->show(notification);
}

}
