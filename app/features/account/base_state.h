#pragma once

#include "features/account/base_service.h"
#include "features/account/update_info.h"
#include "features/media/media_service.h"

#include <QPointF>

namespace palindorvex::account {

/// A curve over the days: x is the day's place, y its count.
using Chart = QList<QPointF>;

/// Seven days without a message.
Chart emptyChart();

/// What the client knows of the signed-in user; the whole window shows parts of it.
///
/// A text is empty while there is none.
struct BaseState {
    Q_GADGET
    QML_VALUE_TYPE(baseState)
    Q_PROPERTY(bool isLoading MEMBER isLoading)
    Q_PROPERTY(bool isSuccessful MEMBER isSuccessful)
    Q_PROPERTY(QString message MEMBER message)
    Q_PROPERTY(palindorvex::account::User user MEMBER user)
    Q_PROPERTY(palindorvex::account::UpdateInfo updateInfo MEMBER updateInfo)
    Q_PROPERTY(bool platformConnected MEMBER platformConnected)
    Q_PROPERTY(bool hasChats MEMBER hasChats)
    Q_PROPERTY(bool hasMessages MEMBER hasMessages)
    Q_PROPERTY(bool newsAvailable MEMBER newsAvailable)
    Q_PROPERTY(double avgRating MEMBER avgRating)
    Q_PROPERTY(int reviewsCount MEMBER reviewsCount)
    Q_PROPERTY(int videosCount MEMBER videosCount)
    Q_PROPERTY(bool isStatsLoading MEMBER isStatsLoading)
    Q_PROPERTY(QList<QPointF> normalStats MEMBER normalStats)
    Q_PROPERTY(QList<QPointF> autosendStats MEMBER autosendStats)
    Q_PROPERTY(QList<QPointF> scheduledStats MEMBER scheduledStats)
    Q_PROPERTY(bool isNotificationsLoading MEMBER isNotificationsLoading)
    Q_PROPERTY(int notificationsCount MEMBER notificationsCount)
    Q_PROPERTY(bool hasNewNotification MEMBER hasNewNotification)
    Q_PROPERTY(int currentPage MEMBER currentPage)
    Q_PROPERTY(int lastPage MEMBER lastPage)
    Q_PROPERTY(int total MEMBER total)
    Q_PROPERTY(bool isLoadingSessions MEMBER isLoadingSessions)
    Q_PROPERTY(bool isLoadingDeleteSession MEMBER isLoadingDeleteSession)
    Q_PROPERTY(int deleteSessionId MEMBER deleteSessionId)
    Q_PROPERTY(bool isLoadingUpdate MEMBER isLoadingUpdate)
    Q_PROPERTY(bool isSuccessfulUpdate MEMBER isSuccessfulUpdate)
    Q_PROPERTY(bool isUploading MEMBER isUploading)
    Q_PROPERTY(bool isUploadSuccessful MEMBER isUploadSuccessful)
    Q_PROPERTY(QString uploadMessage MEMBER uploadMessage)
    Q_PROPERTY(qint64 uploaded MEMBER uploaded)
    Q_PROPERTY(qint64 totalUpload MEMBER totalUpload)
public:
    /// The account is loading.
    bool isLoading = false;
    /// How the load or the sign-out of a device that ended last went, with its words.
    bool isSuccessful = false;
    QString message;

    User user;
    UpdateInfo updateInfo;
    /// The steps of the first use. They count as done until the service says otherwise.
    bool platformConnected = true;
    bool hasChats = true;
    bool hasMessages = true;
    bool newsAvailable = false;
    double avgRating = 4.7;
    int reviewsCount = 0;
    int videosCount = 0;

    /// The user's messengers, one row each.
    QList<platform::IndexPlatform> platforms;

    bool isStatsLoading = false;
    Chart normalStats = emptyChart();
    Chart autosendStats = emptyChart();
    Chart scheduledStats = emptyChart();

    bool isNotificationsLoading = false;
    /// The load of them that ended last did not work.
    bool hasNotificationsFailed = false;
    /// The pages that were loaded so far.
    QList<IndexNotification> notifications;
    /// The unread ones, loaded or not.
    int notificationsCount = 0;
    /// There are more unread ones than when the list was last looked at.
    bool hasNewNotification = false;
    int currentPage = 1;
    int lastPage = 1;
    int total = 1;

    bool isLoadingSessions = false;
    QList<Session> sessions;
    bool isLoadingDeleteSession = false;
    /// The device that is being signed out; 0 for none.
    int deleteSessionId = 0;

    bool isLoadingUpdate = false;
    bool isSuccessfulUpdate = false;

    bool isUploading = false;
    bool isUploadSuccessful = false;
    QString uploadMessage;
    /// Bytes of the new picture.
    qint64 uploaded = 0;
    qint64 totalUpload = 0;
    /// The new picture, which the next save of the profile takes.
    std::optional<media::Media> media;

    bool operator==(const BaseState&) const = default;
};

}
