#include "features/platform/platform_controller.h"

#include "config/store_config.h"
#include "features/platform/operation.h"

namespace palindorvex::platform {

namespace {

/// The place of a messenger in the directory; unknown ones come last.
qsizetype placeOf(const IndexPlatform& row)
{
    static const QStringList order { "bale", "eitaa", "eitaa_account", "rubika_plus", "rubika",
        "telegram", "whatsapp", "splus", "soroush", "igap" };
    const auto place = order.indexOf(row.name);
    return place < 0 ? order.size() : place;
}

QList<IndexPlatform> directoryOf(QList<IndexPlatform> rows, bool isComplete)
{
    rows.removeIf([](const IndexPlatform& row) { return StoreConfig::hidesPlatform(row.name); });
    // Announced, but not known to the service yet.
    if (isComplete && !rows.isEmpty())
        rows.append({ .name = "igap" });
    std::ranges::stable_sort(rows, {}, placeOf);
    return rows;
}

/// The others show codes that must not outlive a reload, or have a page of their own.
bool keepsDetailWhileLoading(const QString& name)
{
    return name != "whatsapp" && name != "instagram";
}

/// Accounts lose their link by themselves, so that their detail tells news for the directory.
bool tellsDirectory(const Platform& detail)
{
    return detail.name == "eitaa_account"
        || ((detail.name == "splus" || detail.name == "rubika_plus") && detail.connection);
}

}

PlatformController::PlatformController(
    std::shared_ptr<PlatformService> service, std::shared_ptr<account::BaseController> account)
    : m_service(std::move(service))
    , m_account(std::move(account))
{
}

QCoro::Task<Outcome> PlatformController::index()
{
    Operation operation(this,
        { .loading = &PlatformState::isLoadingIndex,
            .error = &PlatformState::indexError,
            .tickets = &m_directoryLoads });
    const auto answer = co_await m_service->index();
    if (operation.isLate())
        co_return {};
    const bool isAccepted = operation.accepts(answer);
    if (answer && answer->hasData)
        m_state.platforms = directoryOf(answer->data, isAccepted);
    if (isAccepted)
        m_account->syncDirectory(m_state.platforms);
    co_return operation.outcome();
}

QCoro::Task<Outcome> PlatformController::show(QString name)
{
    m_shown = name;
    abandonSignIn();
    m_profileLoads.invalidate();
    if (!shown(name) || !keepsDetailWhileLoading(name))
        m_state.platform.reset();

    Operation operation(this,
        { .loading = &PlatformState::isLoadingShow,
            .successful = &PlatformState::isSuccessfulShow,
            .tickets = &m_shows });
    const auto answer = co_await m_service->show(name);
    if (operation.isLate())
        co_return {};
    if (operation.accepts(answer))
        operation.say(answer->message);
    if (answer && answer->hasData)
        takeShownDetail(name, answer->data.value_or(Platform()));
    co_return operation.outcome();
}

void PlatformController::takeShownDetail(const QString& name, const Platform& detail)
{
    if (detail.name.isEmpty()) {
        m_state.platform.reset();
        return;
    }
    showDetail(name, detail);
    if (!tellsDirectory(detail))
        return;
    patchRowFrom(detail);
    m_account->updatePlatform(name, detail.status, detail.connection);
}

void PlatformController::syncDirectoryEntry(const IndexPlatform& row)
{
    if (replaceRow(m_state.platforms, row))
        touch();
}

bool PlatformController::isOnShow(const QString& name) const
{
    return m_shown.isEmpty() || m_shown == name;
}

Platform* PlatformController::shown(const QString& name)
{
    return m_state.platform && m_state.platform->name == name && isOnShow(name) ? &*m_state.platform
                                                                                : nullptr;
}

void PlatformController::showDetail(const QString& name, const Platform& detail)
{
    if (isOnShow(name) && !detail.name.isEmpty())
        m_state.platform = detail;
}

void PlatformController::patchRowFrom(const Platform& detail)
{
    changeRow(m_state.platforms, detail.name, [&](IndexPlatform& row) {
        row.status = detail.status;
        row.connection = detail.connection;
    });
}

void PlatformController::reloadSoon(const QString& name)
{
    const auto reload = [this, name] {
        if (!isDisposed() && isOnShow(name))
            show(name);
    };
    QMetaObject::invokeMethod(this, reload, Qt::QueuedConnection);
}

}
