/*
 * Holds the signed-in user's account in m_state and keeps it current from two sides: answers of
 * m_service and changes made on this client. The requests are coroutines, so m_state may change
 * while they wait, and much of the code decides whether an answer still fits when it arrives.
 * Local changes to the account end in outdate(), which has a running load ask again, while the
 * counter m_reads guards the number of unread notifications.
 */
#include "features/account/base_controller.h"

#include "config/store_config.h"

#include <QScopeGuard>

namespace palindorvex::account {

namespace {

constexpr auto notificationsCountKey = "notifications_count";

// The chart's size before each append is the next x, so counts of 4, 0 and 2 become the points (0,
// 4), (1, 0) and (2, 2).
Chart chartFrom(const DailyCounts& days)
{
    Chart chart;
    for (const int count : days.counts)
        chart.append(QPointF(qreal(chart.size()), count));
    return chart;
}

/// The part of a picture's address that stays the same in each answer of the service.
QString pathOf(const QString& picture) { return QUrl(picture).path(); }

/// Whether the messenger can lose its link by itself.
bool isWatched(const platform::IndexPlatform& row)
{
    return row.name == "eitaa_account" || row.name == "instagram";
}

}

// The round brackets matter: QList<int>(7, 0) holds seven zeros, while braces would make a list of
// the two counts 7 and 0.
Chart emptyChart() { return chartFrom({ QList<int>(7, 0) }); }

BaseController::BaseController(Container& container)
    : m_service(container.read(baseServiceProvider))
    , m_preferences(container.read(preferencesProvider))
{
}

void BaseController::onReset()
{
    m_state = {};
    for (auto* loading : { &m_loading, &m_sessionsLoading })
        loading->forget();
}

void BaseController::outdate()
{
    m_loading.outdate();
    touch();
}

// The account

QCoro::Task<Outcome> BaseController::base()
{
    Load load(this, m_loading);
    // Noted before the service is asked, so that takeNotificationsCount() can tell whether the
    // user read something in the meantime.
    const auto reads = m_reads;
    if (const auto answer = co_await load.answer([this] { return m_service->base(); })) {
        takeSummary(answer->data);
        takeNotificationsCount(answer->data.notificationsCount, reads);
    }
    co_return load.outcome();
}

void BaseController::takeSummary(const AccountSummary& summary)
{
    // Gathered from the summary's full list, so a linked messenger is reported even when
    // hidesPlatform() keeps its row out of m_state below.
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
    m_state.user = summary.user;
    offerUpdate(summary);
}

void BaseController::offerUpdate(const AccountSummary& summary)
{
    m_state.updateInfo = resolveUpdate(summary, StoreConfig::typeName());
}

QCoro::Task<UpdateInfo> BaseController::checkForUpdate()
{
    co_return (co_await checkForUpdateNow()).info;
}

// Asks the service directly, without a Load, so `loading` doesn't change. Only the offer and the
// unread count are taken from the answer; the rest of the summary is left alone.
QCoro::Task<BaseController::UpdateCheck> BaseController::checkForUpdateNow()
{
    const Call call(this);
    const auto reads = m_reads;
    const auto answer = co_await m_service->base();
    if (call.isOver())
        co_return {};
    const bool reached = answer && answer->status;
    if (reached) {
        offerUpdate(answer->data);
        takeNotificationsCount(answer->data.notificationsCount, reads);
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
    // Clears the flag on the early return below too; otherwise no later refresh would start.
    const auto done = qScopeGuard([this] { m_refreshingConnections = false; });
    // If another user is in m_state when the answer comes, the answer isn't theirs and is dropped.
    const auto user = m_state.user.id;

    const auto directory = co_await m_service->directory();
    if (call.isOver() || !directory || !directory->status || user != m_state.user.id)
        co_return;
    for (const auto& fresh : directory->data) {
        const auto* asked = platform::findRow(watched, fresh.name);
        // Looked up anew for each row, as updatePlatform() may change the list. A messenger
        // removed during the wait isn't found here, so the answer can't bring it back.
        const auto* current = platform::findRow(m_state.platforms, fresh.name);
        // A row that has changed since the request is newer than this answer.
        if (asked && current && *asked == *current)
            updatePlatform(fresh);
    }
}

void BaseController::updatePlatform(const platform::IndexPlatform& row)
{
    if (!platform::patchRow(m_state.platforms, row) && row.isLinked())
        m_state.platforms.append(row);
    outdate();
}

// A messenger that is in the list but missing from the directory stays as it is.
void BaseController::syncDirectory(const QList<platform::IndexPlatform>& directory)
{
    for (const auto& row : directory)
        row.isLinked() ? updatePlatform(row) : removePlatform(row.name);
}

void BaseController::syncInstagram(const platform::Platform& detail)
{
    const auto account = detail.health().account.value_or(platform::WhatsappAccount());
    // With neither a status nor an account id there is nothing to list, so the rows and the steps
    // stay as they were.
    if (!detail.status && account.id.isEmpty())
        return;
    const auto row = platform::rowOf(detail);
    if (!platform::replaceRow(m_state.platforms, row))
        m_state.platforms.append(row);
    outdate();
    if (detail.health().connected)
        updateIntro("platform");
    if (detail.chats && !detail.chats->isEmpty())
        updateIntro("chat");
}

void BaseController::removePlatform(const QString& name)
{
    m_state.platforms.removeIf([&](const auto& row) { return row.name == name; });
    outdate();
}

// The |= can only turn a step on: "chat" sets hasChats and leaves the other two as they were. A
// summary from the service can turn a step off again.
void BaseController::updateIntro(const QString& step)
{
    m_state.platformConnected |= step == "platform";
    m_state.hasChats |= step == "chat";
    m_state.hasMessages |= step == "message";
    outdate();
}

// Devices

QCoro::Task<Outcome> BaseController::sessions()
{
    Load load(this, m_sessionsLoading);
    if (const auto answer = co_await load.answer([this] { return m_service->sessions(); }))
        m_state.sessions = answer->data;
    co_return load.outcome();
}

QCoro::Task<Outcome> BaseController::deleteSession(qint64 id)
{
    // The id is part of the key, so signing out one device doesn't count as a repeat of signing
    // out another.
    return endSessions(
        "session:" + QString::number(id), [id](const Session& session) { return session.id == id; },
        [=, this] { return m_service->deleteSession(id); });
}

QCoro::Task<Outcome> BaseController::deleteOtherSessions()
{
    return endSessions(
        "otherSessions", [](const Session& session) { return !session.isCurrent; },
        [this] { return m_service->deleteOtherSessions(); });
}

QCoro::Task<Outcome> BaseController::endSessions(QString key,
    std::function<bool(const Session&)> areEnded,
    std::function<QCoro::Task<ServiceResult<PlainResponse>>()> ask)
{
    Action action(this, key);
    if (action.isRepeated())
        co_return {};
    const auto answer = co_await action.answer(ask,
        Load::again(
            this, m_sessionsLoading, [this] { return sessions(); },
            [=, this] { return std::ranges::none_of(m_state.sessions, areEnded); }));
    if (action.accepts(answer)) {
        // The rows go at once, and a list that is still loading is outdated, as it may have been
        // read before the sign-out.
        m_state.sessions.removeIf(areEnded);
        m_sessionsLoading.outdate();
    }
    co_return action.outcome();
}

// Notifications

void BaseController::takeNotificationsCount(int count, quint64 readsBefore)
{
    if (m_reads != readsBefore)
        return;
    m_state.notificationsCount = count;
    // Only a count above the one last seen is new: after a look at 5, a count of 6 is new, but 5
    // or 3 isn't.
    m_state.hasNewNotification = m_preferences->value(notificationsCountKey).toInt() < count;
}

void BaseController::seeNotifications()
{
    m_state.hasNewNotification = false;
    m_preferences->setValue(notificationsCountKey, m_state.notificationsCount);
    touch();
}

QCoro::Task<> BaseController::markAsRead(qint64 id)
{
    // Expects an unread notification, as the count goes down by one without a check; it stops at
    // 0.
    return read(std::max(0, m_state.notificationsCount - 1), m_service->markNotificationAsRead(id));
}

QCoro::Task<> BaseController::markAllAsRead()
{
    return read(0, m_service->markAllNotificationsAsRead());
}

QCoro::Task<> BaseController::read(int unreadLeft, QCoro::Task<ServiceResult<Done>> telling)
{
    const Call call(this);
    ++m_reads;
    m_state.notificationsCount = unreadLeft;
    seeNotifications();
    std::ignore = co_await std::move(telling);
    // Covers a summary asked for while the service was being told. If m_reads went from 0 to 1
    // above, such a request noted 1; with 2 here, its count, perhaps from before the reading, is
    // dropped.
    ++m_reads;
}

// The profile

QCoro::Task<Outcome> BaseController::update(Profile profile)
{
    Action action(this, "profile");
    if (action.isRepeated())
        co_return {};
    const auto avatar = pathOf(m_state.user.avatar);
    // Recognises the wanted profile in what the service returns. The typed names and email are
    // trimmed for this, and a new picture counts as saved once the avatar's path differs from the
    // one noted before the request.
    const auto isSaved = [=](const User& user) {
        return user.firstname == profile.firstname.trimmed()
            && user.lastname == profile.lastname.trimmed() && user.email == profile.email.trimmed()
            && (!profile.mediaId || pathOf(user.avatar) != avatar);
    };
    const auto answer = co_await action.answer(
        [=, this] { return m_service->update(profile); }, [=, this] { return findUser(isSaved); });
    if (action.accepts(answer)) {
        m_state.user = answer->data;
        outdate();
    }
    co_return action.outcome();
}

QCoro::Task<ServiceResult<std::optional<User>>> BaseController::findUser(Matches<User> matches)
{
    const Call call(this);
    const auto answer = co_await m_service->base();
    if (call.isOver() || !answer || !answer->status)
        co_return Failure { refusalOf(answer), nullptr };
    // The user is taken whether or not they match. An empty optional says that the service
    // answered without the wanted profile, while the Failure above leaves that open.
    m_state.user = answer->data.user;
    outdate();
    co_return matches(m_state.user) ? std::optional(m_state.user) : std::nullopt;
}

}
