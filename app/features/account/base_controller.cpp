#include "features/account/base_controller.h"

#include "config/store_config.h"

#include <QScopeGuard>

namespace palindorvex::account {

namespace {

constexpr auto notificationsCountKey = "notifications_count";

Chart chartFrom(const DailyCounts& days)
{
    Chart chart;
    for (const int count : days.counts)
        chart.append(QPointF(qreal(chart.size()), count));
    return chart;
}

/// These messengers can lose their link without anybody touching them.
bool isWatched(const platform::IndexPlatform& row)
{
    return row.name == "eitaa_account" || row.name == "instagram";
}

}

Chart emptyChart() { return chartFrom({ QList<int>(7, 0) }); }

void ProfileField::setText(const QString& text)
{
    if (std::exchange(m_text, text) != text)
        touch();
}

BaseController::BaseController(Container& container)
    : m_service(container.read(baseServiceProvider))
    , m_media(container.read(media::mediaServiceProvider))
    , m_preferences(container.read(preferencesProvider))
{
}

void BaseController::onReset() { m_state = {}; }

void BaseController::report(const auto& answer)
{
    m_state.isSuccessful = answer && answer->status;
    m_state.message = answer ? answer->message : answer.error().message;
}

// The account

QCoro::Task<> BaseController::base()
{
    const Call call(this);
    const auto load = m_accountLoads.take();
    m_state.isLoading = true;
    m_state.message.clear();
    touch();

    const auto answer = co_await m_service->base();
    if (call.isOver() || !m_accountLoads.isNewest(load))
        co_return;
    if (answer && answer->status)
        takeSummary(answer->data);
    if (answer && answer->hasData) {
        m_state.user = answer->data.user;
        offerUpdate(answer->data);
    }
    report(answer);
    m_state.isLoading = false;
    touch();
}

void BaseController::takeSummary(const AccountSummary& summary)
{
    QStringList linked;
    for (const auto& row : summary.platforms) {
        if (row.status)
            linked.append(row.name);
    }
    StoreConfig::setExistingTelegramPlatforms(linked);
    StoreConfig::setBazaarUnrestricted(*m_preferences, summary.bazaarUnrestricted);

    m_state.platforms = summary.platforms;
    m_state.platforms.removeIf(
        [](const auto& row) { return StoreConfig::hidesPlatform(row.name); });
    m_state.platformConnected = summary.platformConnected;
    m_state.hasChats = summary.hasChats;
    m_state.hasMessages = summary.hasMessages;
    m_state.normalStats = chartFrom(summary.normalStats);
    m_state.autosendStats = chartFrom(summary.autosendStats);
    m_state.scheduledStats = chartFrom(summary.scheduledStats);
    m_state.newsAvailable = summary.newsAvailable;
    m_state.avgRating = summary.avgRating;
    m_state.reviewsCount = summary.reviewsCount;
    m_state.videosCount = summary.videosCount;
    m_state.notificationsCount = summary.notificationsCount;
    m_state.hasNewNotification
        = m_preferences->value(notificationsCountKey).toInt() < summary.notificationsCount;
    fillProfileForm(summary.user);
}

void BaseController::fillProfileForm(const User& user)
{
    auto& container = Container::current();
    container.read(firstnameControllerProvider)->setText(user.firstname);
    container.read(lastnameControllerProvider)->setText(user.lastname);
    container.read(emailControllerProvider)->setText(user.email);
}

void BaseController::offerUpdate(const AccountSummary& summary)
{
    m_state.updateInfo = resolveUpdate(summary, StoreConfig::typeName());
}

QCoro::Task<UpdateInfo> BaseController::checkForUpdate()
{
    co_return (co_await checkForUpdateNow()).info;
}

QCoro::Task<BaseController::UpdateCheck> BaseController::checkForUpdateNow()
{
    const Call call(this);
    const auto answer = co_await m_service->base();
    if (call.isOver())
        co_return {};
    const bool reached = answer && answer->status;
    if (reached) {
        offerUpdate(answer->data);
        touch();
    }
    co_return { m_state.updateInfo, reached };
}

// Messengers

QCoro::Task<> BaseController::refreshAccountConnections()
{
    const Call call(this);
    auto watched = m_state.platforms;
    watched.removeIf([](const auto& row) { return !isWatched(row); });
    if (watched.isEmpty() || m_refreshingConnections)
        co_return;
    m_refreshingConnections = true;
    const auto done = qScopeGuard([this] { m_refreshingConnections = false; });
    const int user = m_state.user.id;

    const auto directory = co_await m_service->directory();
    if (call.isOver() || !directory || !directory->status || user != m_state.user.id)
        co_return;
    for (const auto& fresh : directory->data) {
        const auto* asked = platform::findRow(watched, fresh.name);
        const auto* current = platform::findRow(m_state.platforms, fresh.name);
        // Whatever changed the row meanwhile knew more than this answer.
        if (asked && current && *asked == *current)
            updatePlatform(fresh.name, fresh.status, fresh.connection);
    }
}

void BaseController::updatePlatform(const QString& name, std::optional<bool> status,
    const std::optional<platform::WhatsappConnection>& connection)
{
    if (!platform::patchRow(m_state.platforms, name, status, connection)) {
        const platform::IndexPlatform row {
            .name = name, .status = status, .connection = connection
        };
        if (name == "eitaa_account" && (status || (connection && connection->eitaaPhoneLocked())))
            m_state.platforms.append(row);
    }
    touch();
}

void BaseController::syncDirectory(const QList<platform::IndexPlatform>& directory)
{
    auto& rows = m_state.platforms;
    rows.removeIf([&](const auto& row) {
        const auto* fresh = platform::findRow(directory, row.name);
        return fresh && !fresh->isLinked();
    });
    for (const auto& fresh : directory) {
        if (fresh.isLinked()
            && !platform::patchRow(rows, fresh.name, fresh.status, fresh.connection))
            rows.append(fresh);
    }
    touch();
}

void BaseController::syncInstagram(const platform::Platform& detail)
{
    const auto& connection = detail.connection;
    const bool hasAccount = connection && connection->account && !connection->account->id.isEmpty();
    if (!detail.status && !hasAccount)
        return;
    const auto row = platform::instagramRow(detail);
    if (!platform::replaceRow(m_state.platforms, row))
        m_state.platforms.append(row);
    if (connection && connection->connected)
        updateIntro("platform");
    if (detail.chats && !detail.chats->isEmpty())
        updateIntro("chat");
    touch();
}

void BaseController::removePlatform(const QString& name)
{
    m_state.platforms.removeIf([&](const auto& row) { return row.name == name; });
    touch();
}

void BaseController::updateIntro(const QString& step)
{
    if (step == "platform")
        m_state.platformConnected = true;
    else if (step == "chat")
        m_state.hasChats = true;
    else if (step == "message")
        m_state.hasMessages = true;
    touch();
}

// Devices

QCoro::Task<> BaseController::sessions()
{
    const Call call(this);
    const auto load = m_sessionLoads.take();
    m_state.isLoadingSessions = true;
    m_state.sessions.clear();
    m_state.message.clear();
    touch();

    const auto answer = co_await m_service->sessions();
    if (call.isOver() || !m_sessionLoads.isNewest(load))
        co_return;
    if (answer)
        m_state.sessions = answer->data;
    report(answer);
    m_state.isLoadingSessions = false;
    touch();
}

QCoro::Task<> BaseController::deleteSession(int id)
{
    const Call call(this);
    m_state.isLoadingDeleteSession = true;
    m_state.deleteSessionId = id;
    m_state.isSuccessful = false;
    m_state.message.clear();
    touch();

    const auto answer = co_await m_service->deleteSession(id);
    if (call.isOver())
        co_return;
    if (answer && answer->status)
        m_state.sessions.removeIf([id](const Session& session) { return session.id == id; });
    report(answer);
    m_state.isLoadingDeleteSession = false;
    m_state.deleteSessionId = 0;
    touch();
}

QCoro::Task<std::optional<QString>> BaseController::deleteOtherSessions()
{
    const Call call(this);
    const auto answer = co_await m_service->deleteOtherSessions();
    if (!answer)
        co_return answer.error().message;
    if (!answer->status)
        co_return answer->message;
    if (!call.isOver())
        sessions();
    co_return std::nullopt;
}

// Notifications

QCoro::Task<> BaseController::notifications(bool clear, int page, bool unreadOnly)
{
    const Call call(this);
    const auto load = m_notificationLoads.take();
    m_state.isNotificationsLoading = true;
    m_state.message.clear();
    if (clear)
        m_state.notifications.clear();
    touch();

    const auto answer = co_await m_service->notifications(page, unreadOnly);
    if (call.isOver() || !m_notificationLoads.isNewest(load))
        co_return;
    if (answer && answer->hasData)
        takeNotifications(page, answer->data);
    report(answer);
    m_state.hasNotificationsFailed = !m_state.isSuccessful;
    m_state.isNotificationsLoading = false;
    touch();
}

void BaseController::takeNotifications(int requestedPage, const Page<IndexNotification>& page)
{
    if (requestedPage == 1)
        m_state.notifications.clear();
    m_state.notifications.append(page.data);
    m_state.currentPage = page.meta.currentPage;
    m_state.lastPage = page.meta.lastPage;
    m_state.total = page.meta.total;
    m_state.hasNewNotification = false;
    rememberNotificationsCount();
}

QCoro::Task<> BaseController::markAsRead(int id)
{
    const Call call(this);
    bool wasUnread = false;
    for (auto& notification : m_state.notifications) {
        if (notification.id == id)
            wasUnread |= !std::exchange(notification.isRead, true);
    }
    if (wasUnread)
        m_state.notificationsCount = std::max(0, m_state.notificationsCount - 1);
    m_state.hasNewNotification = m_state.hasNewNotification && m_state.notificationsCount > 0;
    rememberNotificationsCount();
    touch();
    // It stays read here even when the service doesn't hear of it: the next load tells.
    std::ignore = co_await m_service->markNotificationAsRead(id);
}

QCoro::Task<> BaseController::markAllAsRead()
{
    const Call call(this);
    for (auto& notification : m_state.notifications)
        notification.isRead = true;
    m_state.notificationsCount = 0;
    m_state.hasNewNotification = false;
    rememberNotificationsCount();
    touch();
    std::ignore = co_await m_service->markAllNotificationsAsRead();
}

void BaseController::rememberNotificationsCount()
{
    m_preferences->setValue(notificationsCountKey, m_state.notificationsCount);
}

// Statistics

QCoro::Task<bool> BaseController::stats(QString statistic, int days)
{
    const Call call(this);
    const auto load = m_statsLoads[statistic].take();
    m_state.isStatsLoading = true;
    m_state.message.clear();
    touch();

    const auto answer = co_await m_service->stats(statistic, days);
    const bool succeeded = answer && answer->status;
    if (call.isOver() || !m_statsLoads[statistic].isNewest(load))
        co_return succeeded;
    if (auto* chart = chartOf(statistic); chart && answer && answer->hasData)
        *chart = chartFrom(answer->data.stats);
    report(answer);
    m_state.isStatsLoading = false;
    touch();
    co_return succeeded;
}

Chart* BaseController::chartOf(const QString& statistic)
{
    if (statistic == "normal")
        return &m_state.normalStats;
    if (statistic == "auto")
        return &m_state.autosendStats;
    return statistic == "scheduled" ? &m_state.scheduledStats : nullptr;
}

// The profile

QCoro::Task<> BaseController::update()
{
    const Call call(this);
    const auto save = m_saves.take();
    m_state.isLoadingUpdate = true;
    m_state.message.clear();
    touch();

    auto& container = Container::current();
    Profile profile { container.read(firstnameControllerProvider)->text(),
        container.read(lastnameControllerProvider)->text(),
        container.read(emailControllerProvider)->text() };
    if (m_state.media)
        profile.mediaId = m_state.media->id;
    const auto answer = co_await m_service->update(profile);
    if (call.isOver() || !m_saves.isNewest(save))
        co_return;
    m_state.isSuccessfulUpdate = answer && answer->status;
    m_state.message = answer ? answer->message : answer.error().message;
    if (m_state.isSuccessfulUpdate)
        m_state.user = answer->data;
    m_state.isLoadingUpdate = false;
    touch();
}

QCoro::Task<> BaseController::upload(QByteArray picture, QString fileName)
{
    const Call call(this);
    const auto upload = m_uploads.take();
    const auto isOver
        = [this, call, upload] { return call.isOver() || !m_uploads.isNewest(upload); };
    m_state.isUploading = true;
    m_state.uploadMessage.clear();
    m_state.media.reset();
    m_state.uploaded = 0;
    m_state.totalUpload = 0;
    touch();

    const auto onSent = [this, isOver](qint64 sent, qint64 total) {
        if (isOver())
            return;
        m_state.uploaded = sent;
        m_state.totalUpload = total;
        touch();
    };
    const auto answer = co_await m_media->store(picture, fileName, "avatars", onSent);
    if (isOver())
        co_return;
    m_state.isUploadSuccessful = answer && answer->status;
    m_state.uploadMessage = answer ? answer->message : answer.error().message;
    // A refused picture must not reach the profile with the next save.
    if (m_state.isUploadSuccessful)
        m_state.media = answer->data;
    m_state.isUploading = false;
    touch();
}

}
