#include "features/autosend/autosend_controller.h"

#include "config/store_config.h"
#include "core/design/toasts.h"
#include "core/text/digits.h"
#include "core/text/text.h"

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

/// The id of the rule that was made although the answer to this never came; 0 when none was. No two
/// rules share a source.
qint64 ruleMadeBy(const StoreRequest& request, const QList<ShowData>& rules)
{
    const auto made = std::ranges::find_if(rules, [&request](const ShowData& rule) {
        return rule.sourceIds().contains(request.sourceChatIds.value(0));
    });
    return made == rules.end() ? 0 : made->id;
}

QString notSaved()
{
    return text("ذخیره نشد؛ دوباره امتحان کن.", "Couldn't save; please try again.");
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
    , m_forLater(container.read(wizardForLaterProvider))
{
    connect(this, &Controller::changed, this, &AutosendController::showAll);
    connect(m_features.get(), &Controller::changed, this, &Controller::changed);
    connect(&m_wizard, &AutosendWizard::changed, this, [this] { touch(); });
    connect(&m_options, &AutosendOptions::settingsPicked, this,
        [this](const AutosendSettings& settings) {
            tell(updateSettings(m_options.rule(), settings));
        });
    connect(&m_options, &AutosendOptions::filtersPicked, this,
        [this](const Json& filters) { tell(updateFilters(m_options.rule(), filters)); });
    connect(m_options.instagram(), &InstagramAutosendEditor::submitted, this,
        [this](const Json& settings) { saveInstagram(settings); });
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
    for (const auto& chat : rule->sources())
        sources.append(chat.title);
    return text(
        "هر پست تازه‌ی «%1» خودکار به %2 مقصد فرستاده می‌شه.",
        "Every new post in “%1” goes to %2 destinations automatically.")
        .arg(sources.join("، "), localizedDigits(rule->destinations().size()));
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
    if (m_state.canAddAutosend())
        m_wizard.open();
}

void AutosendController::dismissSecondRule() { m_features->markSeen(secondRuleFeature); }

void AutosendController::startEdit()
{
    if (const auto* rule = m_state.shown())
        m_wizard.open(setupOf(*rule));
}

void AutosendController::cancelWizard()
{
    const bool isUnclear = m_wizard.unanswered().has_value();
    m_wizard.close();
    if (isUnclear)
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
    const int opening = m_wizard.opening();
    const auto answer = co_await store(m_wizard.setup());
    if (action.accepts(answer)) {
        put(answer->data);
        if (m_wizard.opening() == opening) {
            m_state.autoSendId = answer->data.id;
            m_wizard.close();
        }
        tellDone(answer->message);
    } else if (!action.isOver()) {
        tellNotSaved(opening, action.outcome().message);
    }
    co_return action.outcome();
}

AutosendTask<ShowData> AutosendController::store(AutosendSetup setup)
{
    const Call call(this);
    const int opening = m_wizard.opening();
    if (const auto unanswered = m_wizard.unanswered()) {
        const auto list = co_await m_service->list();
        if (!list || !list->status || call.isOver())
            co_return Failure { refusalOf(list), nullptr };
        setup.id = ruleMadeBy(*unanswered, list->data.items);
        if (m_wizard.opening() == opening)
            m_wizard.continueWith(setup.id);
        take(list->data);
    }
    const auto storing = setup.id ? m_service->update(setup.id, setup.toRequest())
                                  : m_service->create(setup.toRequest());
    const auto answer = co_await storing;
    if (answer || !isUnanswered(answer.error()) || call.isOver())
        co_return answer;
    if (!setup.id && m_wizard.opening() == opening)
        m_wizard.setUnanswered(setup.toRequest());
    else
        load();
    co_return answer;
}

QCoro::Task<Outcome> AutosendController::toggle(qint64 rule, bool isOn)
{
    Action action(this, keyOf("toggle", rule));
    if (action.isRepeated() || !m_state.rule(rule))
        co_return {};
    const auto answer = co_await m_service->toggleById(rule, isOn);
    if (action.accepts(answer)) {
        const bool isOnNow = answer->data.value_or(ToggleData { isOn }).status;
        change(rule, [isOnNow](ShowData& shown) { shown.status = isOnNow; });
        noteChange();
    }
    if (!action.isOver())
        lookAfter(answer);
    co_return action.outcome();
}

QCoro::Task<Outcome> AutosendController::destroy(qint64 rule)
{
    Action action(this, keyOf("delete", rule));
    if (action.isRepeated() || !m_state.rule(rule))
        co_return {};
    const auto answer = co_await m_service->deleteById(rule);
    if (action.accepts(answer)) {
        m_state.items.removeIf([rule](const ShowData& other) { return other.id == rule; });
        if (m_state.autoSendId == rule)
            m_state.autoSendId = m_state.items.value(0).id;
        if (m_wizard.setup().id == rule)
            m_wizard.close();
        m_wizard.update();
        noteChange();
        tellDone(answer->message);
    }
    if (!action.isOver())
        lookAfter(answer);
    co_return action.outcome();
}

QCoro::Task<Outcome> AutosendController::updateSettings(qint64 rule, AutosendSettings settings)
{
    Action action(this, keyOf("settings", rule));
    const auto* before = m_state.rule(rule);
    if (action.isRepeated() || !before)
        co_return {};
    const auto show = [this, rule](const AutosendSettings& settings) {
        change(rule, [&](ShowData& shown) { static_cast<AutosendSettings&>(shown) = settings; });
    };
    action.undoWith([show, before = AutosendSettings(*before)] { show(before); });
    show(settings);
    const auto answer = co_await m_service->updateSettingsById(rule, settings);
    if (action.accepts(answer)) {
        show(answer->data.value_or(settings));
        noteChange();
    }
    if (!action.isOver())
        lookAfter(answer);
    co_return action.outcome();
}

QCoro::Task<Outcome> AutosendController::updateFilters(qint64 rule, Json filters)
{
    Action action(this, keyOf("filters", rule));
    const auto* before = m_state.rule(rule);
    if (action.isRepeated() || !before)
        co_return {};
    const auto show = [this, rule](const Json& filters) {
        change(rule, [&](ShowData& shown) { shown.filters = withChanges(shown.filters, filters); });
    };
    action.undoWith([show, before = valuesBefore(before->filters, filters)] { show(before); });
    show(filters);
    const auto answer = co_await m_service->updateFiltersById(rule, filters);
    if (action.accepts(answer, notSaved())) {
        if (answer->data && answer->data->filters)
            change(rule, [&](ShowData& shown) { shown.filters = *answer->data->filters; });
        noteChange();
    }
    if (!action.isOver())
        lookAfter(answer);
    co_return action.outcome();
}

QCoro::Task<> AutosendController::tell(QCoro::Task<Outcome> operation)
{
    const Call call(this);
    const auto outcome = co_await operation;
    if (!outcome.isSuccessful && !outcome.message.isEmpty() && !call.isOver())
        failedDialog(outcome.message);
}

void AutosendController::tellNotSaved(int opening, const QString& message)
{
    if (m_wizard.opening() == opening)
        m_wizard.fail(message);
    else
        failedDialog(message);
}

QCoro::Task<> AutosendController::saveInstagram(Json settings)
{
    const Call call(this);
    const auto outcome
        = co_await updateFilters(m_options.instagramRule(), { { "instagram", settings } });
    if (call.isOver())
        co_return;
    m_options.instagram()->finish(outcome.isSuccessful);
    if (!outcome.isSuccessful)
        failedDialog(notSaved());
}

template <class Answer> void AutosendController::lookAfter(const ServiceResult<Answer>& answer)
{
    if (!answer && isUnanswered(answer.error()))
        load();
}

void AutosendController::take(AutosendListData data)
{
    data.platforms.removeIf(
        [](const AutosendPlatform& platform) { return StoreConfig::hidesPlatform(platform.name); });
    for (auto& rule : data.items) {
        // What was changed just now stays as it is shown, until the service has answered that.
        const auto* shown = m_state.rule(rule.id);
        if (shown && isBusy("settings", rule.id))
            static_cast<AutosendSettings&>(rule) = *shown;
        if (shown && isBusy("filters", rule.id))
            rule.filters = shown->filters;
    }
    static_cast<AutosendListData&>(m_state) = std::move(data);
    if (!m_state.shown())
        m_state.autoSendId = m_state.items.value(0).id;
    // Whoever has a rule needs no introduction, also when it is gone one day.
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
    // Only a placeholder depends on it: where it can't be stored, nothing is lost.
    m_preferences->setValue(configuredKey, !m_state.items.isEmpty());
}

void AutosendController::showAll()
{
    m_rules.update(autosendRuleRows(m_state));
    const auto* rule = m_state.shown();
    if (!rule)
        return;
    m_flow.show(*rule, m_state.limits.sources);
    m_options.show(rule->id, *rule, rule->filters, rule->destinations());
    m_options.setSaving(isBusy("settings", rule->id), isBusy("filters", rule->id));
}

}
