#include "features/messengers/list/directory_controller.h"

#include "config/store_config.h"
#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::messengers {

using platform::PlatformGroup;

DirectoryController::DirectoryController(std::shared_ptr<platform::PlatformController> messengers)
    : m_messengers(std::move(messengers))
{
    connect(m_messengers.get(), &Controller::changed, this, &DirectoryController::update);
    update();
}

void DirectoryController::onDispose() { disconnect(m_messengers.get(), nullptr, this, nullptr); }

QString DirectoryController::summary() const
{
    if (isEmpty())
        return {};
    if (m_connected.rows().isEmpty() && m_attention.rows().isEmpty())
        return text(
            "هنوز چیزی وصل نکردی؛ از یکی از این‌ها شروع کن.",
            "Nothing connected yet; start with one below.");
    QStringList parts;
    const auto count = [&](const Rows& rows, const QString& words) {
        if (!rows.rows().isEmpty())
            parts.append(localizedDigits(rows.rowCount()) + words);
    };
    count(m_connected, text(" وصل", " connected"));
    count(m_attention, text(" نیاز به توجه", " need attention"));
    count(m_notConnected, text(" وصل نشده", " not connected"));
    return parts.join("، ");
}

QStringList DirectoryController::upcoming() const
{
    QStringList upcoming { "soroush", "telegram_account", "discord", "x", "youtube", "aparat",
        "gap", "igap" };
    const auto connectable = platform::connectablePlatforms();
    for (const auto& row : m_messengers->state().platforms) {
        if (!connectable.contains(row.name) && !upcoming.contains(row.name))
            upcoming.append(row.name);
    }
    upcoming.removeIf(
        [](const QString& messenger) { return StoreConfig::hidesPlatform(messenger); });
    return upcoming;
}

QCoro::Task<> DirectoryController::arrive()
{
    const Call call(this);
    m_isArriving = true;
    co_await m_messengers->index();
    if (call.isOver())
        co_return;
    update();
    m_isArriving = false;
}

void DirectoryController::setHeld(bool isHeld)
{
    if (std::exchange(m_isHeld, isHeld) != isHeld)
        update();
}

DirectoryController::Rows& DirectoryController::rowsOf(PlatformGroup group)
{
    if (group == PlatformGroup::Attention)
        return m_attention;
    return group == PlatformGroup::Connected ? m_connected : m_notConnected;
}

const DirectoryController::Rows* DirectoryController::placeOf(const QString& messenger) const
{
    for (const auto* rows : { &m_attention, &m_connected, &m_notConnected }) {
        if (rows->placeOf(messenger) >= 0)
            return rows;
    }
    return nullptr;
}

void DirectoryController::update()
{
    const auto connectable = platform::connectablePlatforms();
    std::map<const Rows*, QList<MessengerOverview>> listed;
    for (const auto& row : m_messengers->state().platforms) {
        if (!connectable.contains(row.name))
            continue;
        const auto overview = overviewOf(row);
        const auto* held = m_isHeld && !m_isArriving ? placeOf(row.name) : nullptr;
        listed[held ? held : &rowsOf(overview.group)].append(overview);
    }
    for (auto* rows : { &m_attention, &m_connected, &m_notConnected })
        rows->update(listed[rows]);
    touch();
}

}
