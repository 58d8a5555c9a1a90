#include "features/auto_reply/auto_reply_controller.h"

#include "core/design/messengers.h"
#include "core/design/toasts.h"
#include "core/text/text.h"

#include <QSet>

#include <algorithm>

namespace palindorvex::auto_reply {

namespace {

constexpr auto introFeature = "auto_reply_intro";
constexpr int mostRecent = 5;

QString keyOf(const char* operation, qint64 rule)
{
    return QString("%1:%2").arg(operation).arg(rule);
}

/// The id of the rule that was made although the answer to this never came; 0 when none was. One
/// that was there before may look the same.
qint64 ruleMadeBy(const UnansweredRule& sent, const QList<AutoReplyRule>& rules)
{
    const auto made = std::ranges::find_if(rules, [&sent](const AutoReplyRule& rule) {
        return !sent.before.contains(rule.id) && toJson(rule) == toJson(sent.rule);
    });
    return made == rules.end() ? 0 : made->id;
}

QString notSaved() { return text("ذخیره نشد؛ دوباره امتحان کن.", "Couldn't save."); }

}

AutoReplyController::AutoReplyController(Container& container)
    : m_service(container.read(autoReplyServiceProvider))
    , m_trial(container.read(autoReplyTrialProvider))
    , m_features(container.read(newFeaturesProvider))
{
    connect(this, &Controller::changed, this, &AutoReplyController::showRows);
    connect(m_features.get(), &Controller::changed, this, &Controller::changed);
}

bool AutoReplyController::isIntroDue() const
{
    return isLoaded() && m_features->isNew(introFeature);
}

AutoReplyMeter AutoReplyController::meter() const
{
    return autoReplyMeter(m_platform.isEmpty() ? m_catalog.limit : m_list.limit);
}

int AutoReplyController::active() const
{
    int active = 0;
    for (const auto& platform : m_catalog.platforms)
        active += platform.active;
    return active;
}

QString AutoReplyController::sampleReply() const
{
    const auto templates = m_catalog.platforms.value(0).templates;
    return autoReplyPreview(templates.value(0).replyText(), sampleName());
}

QString AutoReplyController::title() const
{
    return isKnown() ? getPlatformName(m_platform) : text("پاسخ خودکار", "Auto reply");
}

QString AutoReplyController::subtitle() const
{
    if (m_platform == "whatsapp" || m_platform == "eitaa_account")
        return text("چت‌های خصوصی", "Private chats");
    if (m_platform == "instagram")
        return text("دایرکت، جواب استوری و کامنت", "DMs, story replies and comments");
    return text("پاسخ خودکار", "Auto reply");
}

AutoReplyNotice AutoReplyController::notice() const
{
    return current() ? autoReplyNotice(*current(), account()) : AutoReplyNotice();
}

bool AutoReplyController::canAdd() const
{
    return current() && current()->ready && account() && account()->connected;
}

bool AutoReplyController::areRulesShown() const
{
    return canAdd() && (account()->sending || hasRules());
}

AutoReplyStatus AutoReplyController::status() const
{
    if (!areRulesShown())
        return {};
    return autoReplyStatus(*current(), *account(), m_list.items);
}

QList<AutoReplyTemplateRow> AutoReplyController::templates() const
{
    return current() ? autoReplyTemplateRows(*current()) : QList<AutoReplyTemplateRow>();
}

void AutoReplyController::start(const QString& platform)
{
    m_platform = platform;
    m_features->markSeen("auto_reply");
    load();
}

void AutoReplyController::introDone() { m_features->markSeen(introFeature); }

void AutoReplyController::startBlank()
{
    if (current())
        m_form.open(*current(), { .platform = m_platform });
}

void AutoReplyController::startFromTemplate(int place)
{
    if (current() && place >= 0 && place < current()->templates.size()) {
        auto rule = current()->templates[place];
        rule.id = 0;
        m_form.open(*current(), rule);
    }
}

void AutoReplyController::startEdit(qint64 id)
{
    const auto* known = rule(id);
    if (current() && known && !busy().contains(keyOf("delete", id)))
        m_form.open(*current(), *known);
}

void AutoReplyController::cancelForm()
{
    const bool isUnclear = m_form.unanswered().has_value();
    m_form.close();
    if (isUnclear)
        loadRules();
}

QCoro::Task<> AutoReplyController::load()
{
    Load load(this, m_loading);
    const auto answer = co_await load.answer([this] { return fetch(); });
    if (!answer)
        co_return;
    m_catalog = answer->data.catalog;
    take(answer->data.list);
    if (current()) {
        m_trial->begin(*current());
        if (current()->ready)
            co_await loadHistory();
    }
}

QCoro::Task<Outcome> AutoReplyController::save()
{
    Action action(this, "save");
    if (action.isRepeated() || !m_form.validate())
        co_return {};
    const int opening = m_form.opening();
    auto written = m_form.rule();
    // A switch that was on its way when the form opened may have been refused since.
    if (const auto* known = rule(written.id))
        written.enabled = known->enabled;
    const auto answer = co_await store(written);
    if (action.accepts(answer, notSaved())) {
        put(answer->data);
        if (m_form.opening() == opening)
            m_form.close();
        successDialog(text("ذخیره شد", "Saved"));
    } else if (!action.isOver()) {
        tellNotSaved(opening, action.outcome().message);
    }
    lookAgain(action);
    co_return action.outcome();
}

AutoReplyTask<AutoReplyRule> AutoReplyController::store(AutoReplyRule rule)
{
    const Call call(this);
    const int opening = m_form.opening();
    if (const auto unanswered = m_form.unanswered()) {
        const auto list = co_await m_service->index(m_platform);
        if (!list || !list->status || call.isOver())
            co_return Failure { refusalOf(list), nullptr };
        rule.id = ruleMadeBy(*unanswered, list->data.items);
        if (m_form.opening() == opening)
            m_form.continueWith(rule.id);
        take(list->data);
    }
    QSet<qint64> before;
    for (const auto& known : m_list.items)
        before.insert(known.id);
    const auto answer = co_await m_service->save(rule);
    if (!rule.id && !answer && isUnanswered(answer.error()) && !call.isOver()
        && m_form.opening() == opening)
        m_form.setUnanswered({ rule, before });
    co_return answer;
}

QCoro::Task<Outcome> AutoReplyController::setEnabled(qint64 id, bool isEnabled)
{
    Action action(this, keyOf("switch", id));
    const auto* known = rule(id);
    if (action.isRepeated() || !known)
        co_return {};
    const auto show = [this, id](bool isEnabled, bool isPaused) {
        if (const auto* shown = rule(id)) {
            auto changed = *shown;
            changed.enabled = isEnabled;
            changed.paused = isPaused;
            put(changed);
        }
    };
    action.undoWith([show, before = *known] { show(before.enabled, before.paused); });
    show(isEnabled, isEnabled && known->paused);
    const auto answer = co_await m_service->setEnabled(id, isEnabled);
    if (action.accepts(answer, notSaved()))
        put(answer->data);
    lookAgain(action);
    co_return action.outcome();
}

QCoro::Task<Outcome> AutoReplyController::destroy(qint64 id)
{
    Action action(this, keyOf("delete", id));
    if (action.isRepeated() || !rule(id))
        co_return {};
    const auto answer = co_await m_service->deleteRule(id);
    if (action.accepts(answer, notSaved())) {
        m_list.items.removeIf([id](const AutoReplyRule& rule) { return rule.id == id; });
        noteChange();
        successDialog(text("حذف شد", "Deleted"));
    }
    lookAgain(action);
    co_return action.outcome();
}

AutoReplyTask<AutoReplyController::Everything> AutoReplyController::fetch()
{
    const auto platform = m_platform;
    const auto catalog = co_await m_service->catalog();
    if (!catalog)
        co_return catalog.error();
    AutoReplyAnswer<Everything> answer { catalog->status, catalog->message,
        { catalog->data, { .limit = catalog->data.limit } } };
    const auto* current = catalog->data.platform(platform);
    if (!catalog->status || !current || !current->ready)
        co_return answer;
    const auto list = co_await m_service->index(platform);
    if (!list)
        co_return list.error();
    answer.status = list->status;
    answer.message = list->message;
    answer.data.list = list->data;
    co_return answer;
}

void AutoReplyController::lookAgain(const Action& action)
{
    if (!action.isOver())
        loadRules();
}

QCoro::Task<> AutoReplyController::loadRules()
{
    Load load(this, m_rulesLoading);
    if (const auto answer = co_await load.answer([this] { return m_service->index(m_platform); }))
        take(answer->data);
}

QCoro::Task<> AutoReplyController::loadHistory()
{
    Load load(this, m_historyLoading);
    const auto answer = co_await load.answer([this] { return m_service->history(m_platform); });
    if (!answer)
        co_return;
    QList<AutoReplyHistoryRow> rows;
    for (const auto& item : answer->data.items)
        rows.append(autoReplyHistoryRow(item));
    m_history.update(rows);
    m_recent.update(rows.mid(0, mostRecent));
    touch();
}

QCoro::Task<> AutoReplyController::tell(QCoro::Task<Outcome> operation)
{
    const Call call(this);
    const auto outcome = co_await operation;
    if (!outcome.isSuccessful && !outcome.message.isEmpty() && !call.isOver())
        failedDialog(outcome.message);
}

void AutoReplyController::tellNotSaved(int opening, const QString& message)
{
    if (m_form.opening() == opening)
        m_form.fail(message);
    else
        failedDialog(message);
}

const AutoReplyRule* AutoReplyController::rule(qint64 id) const
{
    const auto rule = std::ranges::find(m_list.items, id, &AutoReplyRule::id);
    return rule == m_list.items.end() ? nullptr : &*rule;
}

void AutoReplyController::take(AutoReplyList list)
{
    for (auto& item : list.items) {
        // What was switched just now stays as it is shown, until the service has answered that.
        const auto* shown = rule(item.id);
        if (shown && busy().contains(keyOf("switch", item.id)))
            item = *shown;
    }
    m_list = std::move(list);
    touch();
}

void AutoReplyController::put(const AutoReplyRule& rule)
{
    const auto known = std::ranges::find(m_list.items, rule.id, &AutoReplyRule::id);
    if (known == m_list.items.end())
        m_list.items.append(rule);
    else
        *known = rule;
    noteChange();
}

void AutoReplyController::noteChange()
{
    m_loading.outdate();
    m_rulesLoading.outdate();
    m_trial->forget();
    touch();
}

void AutoReplyController::showRows()
{
    m_messengers.update(autoReplyMessengerRows(m_catalog));
    QSet<qint64> busyRules;
    for (const auto& rule : m_list.items) {
        if (busy().contains(keyOf("switch", rule.id)) || busy().contains(keyOf("delete", rule.id)))
            busyRules.insert(rule.id);
    }
    if (current())
        m_rules.update(autoReplyRuleRows(*current(), m_list.items, busyRules));
}

}
