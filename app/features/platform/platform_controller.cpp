#include "features/platform/platform_controller.h"

#include "config/store_config.h"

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

QList<IndexPlatform> directoryOf(QList<IndexPlatform> rows)
{
    rows.removeIf([](const IndexPlatform& row) { return StoreConfig::hidesPlatform(row.name); });
    // iGap is announced, but the service doesn't know it yet.
    if (!rows.isEmpty())
        rows.append({ .name = "igap" });
    std::ranges::stable_sort(rows, {}, placeOf);
    return rows;
}

/// Whether the detail may know more than the directory: an account can lose its link by itself.
bool tellsDirectory(const Platform& detail)
{
    return detail.name == "eitaa_account"
        || ((detail.name == "splus" || detail.name == "rubika_plus") && detail.connection);
}

/// Whether the service waits for the next step of a sign-in that was begun before.
bool isSigningIn(const Platform& detail)
{
    return !detail.phone.isEmpty() && (detail.login || detail.passKeyRequired);
}

Platform withoutSignIn(Platform detail)
{
    detail.login.reset();
    detail.passKeyRequired = false;
    detail.passKeyInvalid = false;
    if (detail.health().eitaaPhoneLocked()) {
        detail.connection->state = "auth_required";
        detail.connection->auth = "auth_required";
    } else if (!detail.isLinked()) {
        detail.phone.clear();
        detail.connection.reset();
    }
    return detail;
}

}

PlatformController::PlatformController(
    std::shared_ptr<PlatformService> service, std::shared_ptr<account::BaseController> account)
    : m_service(std::move(service))
    , m_account(std::move(account))
{
}

void PlatformController::onReset()
{
    m_state = {};
    m_beforeSignIn.clear();
    m_directoryLoading.forget();
    for (auto* loadings : { &m_detailLoadings, &m_botLogsLoadings }) {
        for (auto& [name, loading] : *loadings)
            loading.forget();
    }
    for (auto& [list, loading] : m_chatsLoading)
        loading.forget();
}

LoadState PlatformController::stateOf(const Loadings& loadings, const QString& name)
{
    const auto loading = loadings.find(name);
    return loading == loadings.end() ? LoadState() : loading->second.state();
}

Platform* PlatformController::known(const QString& name)
{
    const auto detail = m_state.details.find(name);
    return detail == m_state.details.end() ? nullptr : &*detail;
}

bool PlatformController::isChanging(const QString& name) const
{
    static const QStringList operations { "connect:", "check:", "repair:", "unlink:" };
    return std::ranges::any_of(
        operations, [&](const QString& operation) { return busy().contains(operation + name); });
}

// The directory

QCoro::Task<Outcome> PlatformController::index()
{
    Load load(this, m_directoryLoading);
    if (const auto answer = co_await load.answer([this] { return m_service->index(); })) {
        m_state.platforms = directoryOf(answer->data);
        m_account->syncDirectory(m_state.platforms);
    }
    co_return load.outcome();
}

void PlatformController::syncDirectoryEntry(const IndexPlatform& row)
{
    changeDirectoryRow(row.name, [&](IndexPlatform& known) {
        // Only the directory itself tells how large files may be.
        auto synced = row;
        synced.fileLimits = known.fileLimits;
        synced.videoCompression = known.videoCompression;
        known = synced;
    });
}

void PlatformController::changeDirectoryRow(
    const QString& name, const std::function<void(IndexPlatform&)>& change)
{
    changeRow(m_state.platforms, name, change);
    m_directoryLoading.outdate();
    touch();
}

void PlatformController::announce(const Platform& detail)
{
    const auto row = rowOf(detail);
    patchRow(m_state.platforms, row);
    m_directoryLoading.outdate();
    m_account->updatePlatform(row);
    touch();
}

// The detail of one messenger

QCoro::Task<Outcome> PlatformController::show(QString name)
{
    // WhatsApp's codes may have expired: a reload must not leave them on the screen.
    if (auto* whatsapp = name == "whatsapp" ? known(name) : nullptr) {
        whatsapp->qrcode.clear();
        whatsapp->pairingCode.clear();
    }
    return loadDetail(name);
}

QCoro::Task<Outcome> PlatformController::showEverywhere(QString name)
{
    const Call call(this);
    // The directory comes first, as askForDetail() compares an answer without a detail with it.
    co_await index();
    if (call.isOver())
        co_return {};
    co_return co_await show(name);
}

QCoro::Task<Outcome> PlatformController::loadDetail(QString name)
{
    Load load(this, m_detailLoadings[name]);
    const auto answer = co_await load.answer([&] { return askForDetail(name); });
    if (answer)
        takeLoadedDetail(name, *answer->data);
    co_return load.outcome();
}

QCoro::Task<ServiceResult<ShowResponse>> PlatformController::askForDetail(QString name)
{
    auto answer = co_await m_service->show(name);
    if (!answer || !answer->status || (answer->data && answer->data->name == name))
        co_return answer;
    if (isConnected(name))
        co_return unexpectedFailure();
    answer->data = Platform { .name = name };
    co_return answer;
}

bool PlatformController::isConnected(const QString& name) const
{
    const auto* row = findRow(m_state.platforms, name);
    const auto* known = row ? row : findRow(m_account->state().platforms, name);
    return known && known->status;
}

void PlatformController::takeLoadedDetail(const QString& name, const Platform& detail)
{
    if (detail.name == "whatsapp") {
        applyWhatsappPlatform(detail);
        return;
    }
    m_beforeSignIn.remove(name);
    m_state.details[name] = detail;
    if (isSigningIn(detail))
        m_beforeSignIn[name] = withoutSignIn(detail);
    if (tellsDirectory(detail))
        announce(detail);
}

void PlatformController::takeDetail(Platform detail)
{
    if (!detail.chats)
        detail.chats = this->detail(detail.name).chats;
    m_state.details[detail.name] = detail;
    m_beforeSignIn.remove(detail.name);
    m_detailLoadings[detail.name].outdate();
    touch();
}

void PlatformController::changeDetail(
    const QString& name, const std::function<void(Platform&)>& change)
{
    auto* detail = known(name);
    if (!detail)
        return;
    change(*detail);
    m_detailLoadings[name].outdate();
    touch();
}

}
