#pragma once

#include "core/network/network_service.h"
#include "core/storage/preferences.h"
#include "features/account/account.h"
#include "features/account/notification.h"
#include "features/account/session.h"

namespace palindorvex::account {

template <class Data> using AccountAnswer = Answer<Data, StatusKey::DefaultsToTrue>;

using BaseResponse = AccountAnswer<AccountSummary>;
using SessionResponse = AccountAnswer<QList<Session>>;
using NotificationResponse = AccountAnswer<Page<IndexNotification>>;
using StatsResponse = AccountAnswer<Statistics>;
using UpdateResponse = AccountAnswer<User>;
using PlainResponse = AccountAnswer<Nothing>;
using DirectoryResponse = Answer<QList<platform::IndexPlatform>>;

/// The profile as the user typed it.
struct Profile {
    QString firstname;
    QString lastname;
    QString email;
    /// The id of the newly uploaded picture, if there is one.
    std::optional<qint64> mediaId;
};

/// What the service knows of the signed-in user, and what it does for them.
class BaseService {
public:
    BaseService(std::shared_ptr<NetworkService> network, std::shared_ptr<Preferences> preferences);

    QCoro::Task<ServiceResult<BaseResponse>> base();
    QCoro::Task<ServiceResult<DirectoryResponse>> directory();

    QCoro::Task<ServiceResult<SessionResponse>> sessions();
    QCoro::Task<ServiceResult<PlainResponse>> deleteSession(qint64 id);
    QCoro::Task<ServiceResult<PlainResponse>> deleteOtherSessions();

    /// One page of twenty notifications; the first page is 1.
    QCoro::Task<ServiceResult<NotificationResponse>> notifications(int page, bool unreadOnly);
    QCoro::Task<ServiceResult<Done>> markNotificationAsRead(qint64 id);
    QCoro::Task<ServiceResult<Done>> markAllNotificationsAsRead();

    /// How many messages went out on each of the last days. `statistic` is "normal", "auto" or
    /// "scheduled".
    QCoro::Task<ServiceResult<StatsResponse>> stats(QString statistic, int days);
    QCoro::Task<ServiceResult<UpdateResponse>> update(Profile profile);
    /// Tells the service where to push messages to. A failure is ignored, as base() tells it too.
    QCoro::Task<> updateFcmToken(QString token);

private:
    /// Sends a request whose answer holds nothing to read.
    QCoro::Task<ServiceResult<Done>> order(QByteArray method, QString path, Body body = {});

    std::shared_ptr<NetworkService> m_network;
    std::shared_ptr<Preferences> m_preferences;
};

inline const Provider<BaseService> baseServiceProvider { "baseServiceProvider", Lifetime::Run,
    [](Container& container) {
        return std::make_shared<BaseService>(
            container.read(networkServiceProvider), container.read(preferencesProvider));
    } };

}
