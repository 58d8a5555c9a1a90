#include "features/autosend/autosend_controller.h"

#include "common/merged.h"
#include "config/store_config.h"
#include "core/text/digits.h"
#include "core/text/text.h"

#include <QGuiApplication>

#include <algorithm>

namespace palindorvex::autosend {

namespace {

constexpr auto configuredKey = "autosend_configured";
constexpr auto introFeature = "autosend_intro";
constexpr auto secondRuleFeature = "multi_autosend_card";

QString keyOf(const char* operation, qint64 rule)
{
    return QString("%1:%2").arg(operation).arg(rule);
}

QString notSaved()
{
    return text("ذخیره نشد؛ دوباره امتحان کن.", "Couldn't save; please try again.");
}

AutosendSettings& settingsOf(AutosendSettings& rule) { return rule; }
const AutosendSettings& settingsOf(const AutosendSettings& rule) { return rule; }

// The settings or filters in the answer to a change; the service may leave them out.
std::optional<AutosendSettings> partIn(const std::optional<AutosendSettings>& data) { return data; }
std::optional<AutosendFilters> partIn(const std::optional<UpdateFiltersData>& data)
{
    return data.value_or(UpdateFiltersData()).filters;
}

const Json noChanges = boost::json::object();

/// Both sets of changes as one. Where both change the same key, the later one counts.
Json together(const Json& changes, const Json& later)
{
    auto both = changes.as_object();
    for (const auto& [key, value] : later.as_object())
        both[key] = value;
    return both;
}

/// The request with its chats in a fixed order, to compare it with another one: the service lists
/// the chats of a rule in an order of its own.
StoreRequest withSortedChats(StoreRequest request)
{
    std::ranges::sort(request.sourceChatIds);
    auto chats = request.chatIds.split(',');
    chats.sort();
    request.chatIds = chats.join(',');
    return request;
}

/// As merged() for all records, which doesn't know that `chatIds` is a list.
StoreRequest merged(const StoreRequest& before, const StoreRequest& mine, const StoreRequest& now)
{
    const auto chats = [](const StoreRequest& request) {
        return request.chatIds.split(',', Qt::SkipEmptyParts);
    };
    auto request = palindorvex::merged<StoreRequest>(before, mine, now);
    request.chatIds = palindorvex::merged(chats(before), chats(mine), chats(now)).join(',');
    return request;
}

void tellDone(const QString& message)
{
    if (!message.isEmpty())
        successDialog(message);
}

}

AutosendController::AutosendController(Container& container)
    : m_service(container.read(autosendServiceProvider))
    , m_preferences(container.read(preferencesProvider))
    , m_features(container.read(newFeaturesProvider))
    , m_feed(container.read(home::dashboardFeedProvider))
    , m_account(container.read(account::baseControllerProvider))
    , m_forLater(container.read(wizardForLaterProvider))
    , m_auth(container.read(authStateProvider))
{
    connect(this, &Controller::changed, this, &AutosendController::showAll);
    connect(m_features.get(), &Controller::changed, this, &Controller::changed);
    connect(m_account.get(), &Controller::changed, this, &Controller::changed);
    connect(&m_wizard, &AutosendWizard::changed, this, [this] { touch(); });
    // The page may stay open for hours, while others change the rule on their devices.
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, [this](auto state) {
        if (state == Qt::ApplicationActive && isLoaded() && !isDisposed())
            load();
    });
    // Closing the window leaves this page, too. Words that were typed but not added yet are then
    // saved.
    connect(container.read(leavingProvider).get(), &Leaving::wanted, this,
        [this] { m_options.addDrafts(); });
    connect(&m_options, &AutosendOptions::settingsPicked, this,
        [this](const AutosendSettings& settings) {
            tellFailure(updateSettings(m_options.rule(), settings));
            showAll();
        });
    connect(&m_options, &AutosendOptions::filtersPicked, this, [this](const Json& filters) {
        tellFailure(updateFilters(m_options.rule(), filters));
        showAll();
    });
    m_options.instagram()->setStore([this](Json settings) { return saveInstagram(settings); });
}

void AutosendController::onDispose()
{
    if (m_auth->hasUser())
        m_options.addDrafts();
}

bool AutosendController::isConfigured() const
{
    const auto& feed = m_feed->feed();
    const auto* block = feed && !isLoaded() ? feed->first<home::AutoSendBlock>() : nullptr;
    return block ? block->configured : m_preferences->value(configuredKey).toBool();
}

bool AutosendController::isIntroDue() const
{
    return isLoaded() && m_state.items.isEmpty() && m_features->isNew(introFeature);
}

bool AutosendController::offersSecondRule() const
{
    return m_state.items.size() == 1 && m_state.canAddAutosend()
        && m_features->isNew(secondRuleFeature);
}

QString AutosendController::statusTitle() const
{
    return isOn() ? text("روشنه و داره کار می‌کنه", "Running")
                  : text("فعلاً خاموشه", "Paused");
}

QString AutosendController::statusText() const
{
    const auto* rule = m_state.shown();
    if (!rule || !rule->status)
        return text(
            "تا روشنش نکنی پستی فرستاده نمی‌شه. تنظیماتت سر جاش می‌مونه.",
            "Nothing is forwarded until you turn it on. Your setup stays as it is.");
    QStringList sources;
    for (const auto& chat : rule->sources().mid(0, m_state.limits.sources))
        sources.append(chat.title);
    return text(
        "هر پست تازه‌ی «%1» خودکار به %2 مقصد فرستاده می‌شه.",
        "Every new post in “%1” goes to %2 destinations automatically.")
        .arg(sources.join("، "), localizedDigits(rule->destinations().size()));
}

QString AutosendController::silentMessenger() const
{
    const auto* rule = m_state.shown();
    const auto name = rule ? rule->sources().value(0).platformName : QString();
    const auto known = firstOf(
        m_state.platforms, [&](const AutosendPlatform& platform) { return platform.name == name; });
    const auto* row = platform::findRow(m_account->state().platforms, name);
    const bool isConnected = !row || !row->connection || row->connection->connected;
    return !known || known->canReceive.value_or(isConnected) ? QString() : name;
}

void AutosendController::start()
{
    m_features->markSeen("multi_autosend");
    if (const auto kept = std::exchange(m_forLater->kept, {}))
        m_wizard.resume(*kept);
    load();
}

void AutosendController::takeExtras(const platform::Chat& chat)
{
    for (auto& rule : m_state.items) {
        for (auto& destination : rule.chats) {
            if (destination.id == chat.id)
                setExtras(destination, chat);
        }
    }
    touch();
    load();
}

void AutosendController::introDone() { m_features->markSeen(introFeature); }

void AutosendController::select(qint64 rule)
{
    if (!m_state.rule(rule))
        return;
    m_state.autoSendId = rule;
    touch();
}

void AutosendController::startNew()
{
    m_features->markSeen(secondRuleFeature);
    if (!m_state.canAddAutosend())
        return;
    m_wizard.open();
    load();
}

void AutosendController::dismissSecondRule() { m_features->markSeen(secondRuleFeature); }

QCoro::Task<> AutosendController::edit(qint64 id)
{
    const Call call(this);
    const auto* known = m_state.rule(id);
    if (!known)
        co_return;
    m_wizard.open(setupOf(*known));
    co_await load();
    if (const auto* now = call.isOver() ? nullptr : m_state.rule(id))
        m_wizard.renew(setupOf(*now));
}

void AutosendController::cancelWizard()
{
    const auto unconfirmed = m_wizard.unconfirmed();
    m_wizard.close();
    if (unconfirmed->matches)
        load();
}

QCoro::Task<> AutosendController::load()
{
    Load load(this, m_loading);
    if (const auto answer = co_await load.answer([this] { return m_service->list(); }))
        take(answer->data);
}

QCoro::Task<Outcome> AutosendController::save()
{
    Action action(this, "save");
    if (action.isRepeated() || !m_wizard.validate())
        co_return {};
    const auto session = m_auth->session();
    const auto answer = co_await store(action, m_wizard.setup());
    if (action.accepts(answer)) {
        put(answer->data);
        m_state.autoSendId = answer->data.id;
        m_wizard.close();
        tellDone(answer->message);
    } else if (!action.isOver()) {
        m_wizard.fail(action.outcome().message);
    } else if (!action.outcome().isSuccessful && session == m_auth->session()) {
        // The user has left the page with the wizard, so a toast says that the rule wasn't saved.
        failedDialog(action.outcome().message);
    }
    co_return action.outcome();
}

AutosendTask<ShowData> AutosendController::store(Action& action, AutosendSetup setup)
{
    const auto unconfirmed = m_wizard.unconfirmed();
    auto request = setup.toRequest();
    if (setup.id) {
        const auto before = m_wizard.original().toRequest();
        const auto rules = co_await m_service->list();
        if (!rules || !rules->status)
            co_return Failure { refusalOf(rules) };
        const auto isThis = [&](const ShowData& rule) { return rule.id == setup.id; };
        if (const auto now = firstOf(rules->data.items, isThis))
            request = merged(before, request, setupOf(*now).toRequest());
    }
    // The service takes no two rules with the same source, so the source tells whether this new
    // rule was made.
    const auto isNew = [source = request.sourceChatIds.value(0)](
                           const ShowData& rule) { return rule.sourceIds().contains(source); };
    const auto isSaved = [saved = withSortedChats(request)](const ShowData& rule) {
        return withSortedChats(setupOf(rule).toRequest()) == saved;
    };
    const auto save = [=, this](qint64 id) {
        return id ? m_service->update(id, request) : m_service->create(request);
    };
    co_return co_await action.store<ShowData>(
        setup.id, unconfirmed, isNew, isSaved, save, [this](auto matches) {
            return look([=, this] { return firstOf(m_state.items, matches); })();
        });
}

QCoro::Task<Outcome> AutosendController::toggle(qint64 rule, bool isOn)
{
    Action action(this, keyOf("toggle", rule));
    if (action.isRepeated() || !m_state.rule(rule))
        co_return {};
    const auto answer
        = co_await action.answer([=, this] { return m_service->toggleById(rule, isOn); },
            look([=, this] { return m_state.rule(rule) && m_state.rule(rule)->status == isOn; }));
    if (action.accepts(answer)) {
        const bool isOnNow = answer->data.value_or(ToggleData { isOn }).status;
        change(rule, [isOnNow](ShowData& shown) { shown.status = isOnNow; });
        noteChange();
    }
    co_return action.outcome();
}

QCoro::Task<Outcome> AutosendController::destroy(qint64 rule)
{
    Action action(this, keyOf("delete", rule));
    if (action.isRepeated() || !m_state.rule(rule))
        co_return {};
    const auto answer = co_await action.answer([=, this] { return m_service->deleteById(rule); },
        look([=, this] { return !m_state.rule(rule); }));
    if (action.accepts(answer)) {
        m_state.items.removeIf([rule](const ShowData& other) { return other.id == rule; });
        if (m_state.autoSendId == rule)
            m_state.autoSendId = m_state.items.value(0).id;
        if (m_wizard.setup().id == rule)
            m_wizard.clear();
        m_wizard.update();
        noteChange();
        tellDone(answer->message);
    }
    co_return action.outcome();
}

QCoro::Task<Outcome> AutosendController::updateSettings(qint64 rule, AutosendSettings settings)
{
    const auto part = [](auto& rule) -> auto& { return settingsOf(rule); };
    return saveInTurn("settings", rule, toJson(settings), part, [=, this](Json changes) {
        return m_service->updateSettingsById(rule, fromJson<AutosendSettings>(changes));
    });
}

QCoro::Task<Outcome> AutosendController::updateFilters(qint64 rule, Json filters)
{
    const auto part = [](auto& rule) -> auto& { return rule.filters; };
    return saveInTurn("filters", rule, filters, part,
        [=, this](Json changes) { return m_service->updateFiltersById(rule, changes); });
}

template <class Part, class Save>
QCoro::Task<Outcome> AutosendController::saveInTurn(
    const char* operation, qint64 id, Json changes, Part part, Save save)
{
    const auto key = keyOf(operation, id);
    Action action(this, key);
    const auto* rule = m_state.rule(id);
    if (!rule)
        co_return {};
    // What the service has stored of the rule, while the page already shows the changes.
    auto saved = part(*rule);
    const auto show = [=, this](const Json& values) {
        change(id, [&](ShowData& shown) {
            part(shown) = withChanges(part(shown), together(values, m_next.value(key, noChanges)));
        });
    };
    m_next[key] = together(m_next.value(key, noChanges), changes);
    if (action.isRepeated()) {
        show(noChanges);
        co_return {};
    }
    const auto session = m_auth->session();
    Outcome failure;
    // The saving goes on when the page has been left, so that no change is lost.
    while (m_next.contains(key) && session == m_auth->session()) {
        const auto sent = m_next.take(key);
        action.change(m_loading, [=] { show(sent); }, [=] { show(valuesBefore(saved, sent)); });
        // Others may have changed the rule since this page has read it.
        auto wanted = sent;
        const auto rules = co_await m_service->list();
        // The next user's session must not save this one's rule.
        if (session != m_auth->session())
            break;
        const auto isThis = [id](const ShowData& rule) { return rule.id == id; };
        if (const auto now = rules ? firstOf(rules->data.items, isThis) : std::nullopt) {
            const auto stored = part(*now);
            wanted
                = palindorvex::merged(valuesBefore(saved, sent), sent, valuesBefore(stored, sent));
            saved = stored;
        }
        const auto isSaved = [=, this] {
            const auto* now = m_state.rule(id);
            return now && valuesBefore(part(*now), wanted) == wanted;
        };
        const auto answer = co_await action.answer([=] { return save(wanted); }, look(isSaved));
        if (action.accepts(answer, notSaved())) {
            saved = partIn(answer->data).value_or(withChanges(saved, wanted));
            change(id, [&](ShowData& shown) { part(shown) = saved; });
            show(noChanges);
            noteChange();
        } else {
            failure = action.outcome();
        }
    }
    co_return failure == Outcome() ? action.outcome() : failure;
}

QCoro::Task<Outcome> AutosendController::saveInstagram(Json settings)
{
    auto outcome = co_await updateFilters(m_options.instagramRule(), { { "instagram", settings } });
    if (!outcome.isSuccessful)
        outcome.message = failureOf(outcome, notSaved());
    co_return outcome;
}

void AutosendController::take(AutosendListData data)
{
    data.platforms.removeIf(
        [](const AutosendPlatform& platform) { return StoreConfig::hidesPlatform(platform.name); });
    static_cast<AutosendListData&>(m_state) = std::move(data);
    if (!m_state.shown())
        m_state.autoSendId = m_state.items.value(0).id;
    // A user who has a rule needs no introduction, not even after deleting the rule.
    if (!m_state.items.isEmpty())
        introDone();
    m_wizard.update();
    remember();
    touch();
}

void AutosendController::change(qint64 id, const std::function<void(ShowData&)>& change)
{
    const auto rule = std::ranges::find(m_state.items, id, &ShowData::id);
    if (rule == m_state.items.end())
        return;
    change(*rule);
    touch();
}

void AutosendController::put(const ShowData& rule)
{
    if (m_state.rule(rule.id))
        change(rule.id, [&rule](ShowData& shown) { shown = rule; });
    else
        m_state.items.append(rule);
    noteChange();
}

bool AutosendController::isBusy(const char* operation, qint64 rule) const
{
    return busy().contains(keyOf(operation, rule));
}

void AutosendController::noteChange()
{
    m_loading.outdate();
    remember();
    touch();
}

void AutosendController::remember()
{
    // If this can't be stored, the page only shows the wrong outline while it next loads.
    m_preferences->setValue(configuredKey, !m_state.items.isEmpty());
}

void AutosendController::showAll()
{
    m_rules.update(autosendRuleRows(m_state));
    m_wizard.follow();
    const auto* rule = m_state.shown();
    if (!rule)
        return;
    m_flow.show(*rule, m_state.limits.sources);
    m_options.show(rule->id, *rule, rule->filters, rule->destinations());
    m_options.setSaving(isBusy("settings", rule->id), isBusy("filters", rule->id));
}

}
