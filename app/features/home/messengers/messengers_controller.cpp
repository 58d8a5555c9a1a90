/*
 * Keeps the rows of the user's linked messengers in step with three sources: the feed for their
 * health, the account for the messengers themselves, and the platform controller for switches
 * under way. A change in any of them runs update, which builds all rows anew, in order, and gives
 * them to the row model before it announces the change. The summary and the incidents aren't
 * stored but worked out from the same sources when they are read.
 */
#include "features/home/messengers/messengers_controller.h"

#include "config/store_config.h"
#include "core/design/toasts.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/platform_data/platform_config.h"

#include <algorithm>

namespace palindorvex::home {

namespace {

qsizetype connectableAmong(const QList<platform::IndexPlatform>& platforms)
{
    const auto connectable = platform::connectablePlatforms();
    return std::ranges::count_if(platforms, [&](const platform::IndexPlatform& platform) {
        return connectable.contains(platform.name);
    });
}

}

MessengersController::MessengersController(Container& container)
    : m_feed(container.read(dashboardFeedProvider))
    , m_account(container.read(account::baseControllerProvider))
    , m_platforms(container.read(platform::platformControllerProvider))
{
    connect(m_feed.get(), &Controller::changed, this, &MessengersController::update);
    connect(m_account.get(), &Controller::changed, this, &MessengersController::update);
    connect(m_platforms.get(), &Controller::changed, this, &MessengersController::update);
    // The signals tell only of later changes, so the first rows come from what the sources hold
    // already.
    update();
    // Chats may have been added since the account was loaded.
    m_platforms->index();
}

// The sources are shared and may change after the page has closed; their signals must not run
// update then.
void MessengersController::onDispose()
{
    disconnect(m_feed.get(), nullptr, this, nullptr);
    disconnect(m_account.get(), nullptr, this, nullptr);
    disconnect(m_platforms.get(), nullptr, this, nullptr);
}

HealthBlock MessengersController::health() const
{
    const auto* block = m_feed->feed() ? m_feed->feed()->first<HealthBlock>() : nullptr;
    // Without a feed or a health block this is an empty block, so callers need no special case. It
    // is a copy: keep it in a variable for as long as a pointer from byName is in use.
    return block ? *block : HealthBlock();
}

QList<platform::IndexPlatform> MessengersController::linked() const
{
    // The account also names messengers that the user could link.
    auto platforms = m_account->state().platforms;
    platforms.removeIf(
        [](const platform::IndexPlatform& platform) { return !platform.isLinked(); });
    return platforms;
}

QString MessengersController::summary() const
{
    if (hasIssues())
        return text("%1 مورد نیاز به توجه", "%1 need attention")
            .arg(localizedDigits(health().issues()));
    const auto connected = connectableAmong(linked());
    const auto listed = connectableAmong(m_platforms->state().platforms);
    // While the platform list has nothing connectable, the configured number stands in for it. The
    // larger number is shown as the total, so that 4 connected with 3 listed reads "4 of 4" and
    // not "4 of 3".
    const auto total = listed > 0 ? listed : platform::connectablePlatforms().size();
    return text("%1 از %2 متصل", "%1 of %2 connected")
        .arg(localizedDigits(connected), localizedDigits(std::max(connected, total)));
}

QStringList MessengersController::incidents() const
{
    const auto health = this->health();
    QStringList texts;
    for (const auto& incident : health.incidents) {
        // An incident of a messenger that has a row is told in that row.
        if (!health.byName(incident.platform) && !StoreConfig::hidesPlatform(incident.platform))
            texts.append(incident.text);
    }
    return texts;
}

void MessengersController::setHeld(bool isHeld)
{
    // The new value must be in place before update runs, since putInOrder reads it. Letting go
    // thus sorts the rows by urgency again at once.
    if (std::exchange(m_isHeld, isHeld) != isHeld)
        update();
}

void MessengersController::update()
{
    const auto health = this->health();
    auto platforms = linked();
    putInOrder(platforms, health);
    QList<MessengerRow> rows;
    for (const auto& platform : platforms) {
        auto row = messengerRow(platform, health.byName(platform.name));
        row.isBusy = m_platforms->busy().contains("switch:" + platform.name);
        rows.append(row);
    }
    m_rows.update(rows);
    touch();
}

void MessengersController::putInOrder(
    QList<platform::IndexPlatform>& platforms, const HealthBlock& health)
{
    // The sort is stable, so messengers of equal urgency keep the account's order.
    std::ranges::stable_sort(platforms, {}, [&](const platform::IndexPlatform& platform) {
        return urgency(platform, health.byName(platform.name));
    });
    if (!m_isHeld)
        return;
    const auto& shown = m_rows.rows();
    // Sorts by the place in the rows shown now, so m_rows must not be updated before this. A
    // messenger without a row gets the number of rows as its place: with A and B shown, a new C
    // gets 2 and goes last, however urgent it is. Several new ones stay in order of urgency.
    std::ranges::stable_sort(platforms, {}, [&](const platform::IndexPlatform& platform) {
        return std::ranges::find(shown, platform.name, &MessengerRow::key) - shown.begin();
    });
}

// The name is taken by value because the coroutine outlives the call that started it, and a
// reference could dangle after the first wait.
QCoro::Task<> MessengersController::switchTo(QString messenger, bool isOn)
{
    const Call call(this);
    const auto outcome = co_await m_platforms->update(messenger, isOn);
    // A failure is told even when the user has left the page, since they count on what they have
    // switched.
    if (!outcome.isSuccessful && !outcome.message.isEmpty())
        failedDialog(outcome.message);
}

}
