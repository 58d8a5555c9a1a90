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

void DirectoryController::update()
{
    const auto connectable = platform::connectablePlatforms();
    std::map<PlatformGroup, QList<MessengerOverview>> listed;
    for (const auto& row : m_messengers->state().platforms) {
        if (!connectable.contains(row.name))
            continue;
        const auto overview = overviewOf(row);
        listed[overview.group].append(overview);
    }
    m_attention.update(listed[PlatformGroup::Attention]);
    m_connected.update(listed[PlatformGroup::Connected]);
    m_notConnected.update(listed[PlatformGroup::NotConnected]);
    touch();
}

}
