#include "features/auto_reply/auto_reply_controller.h"

#include "common/merged.h"
#include "core/design/messengers.h"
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

bool hasRule(const QList<AutoReplyRule>& rules, qint64 id)
{
    return std::ranges::find(rules, id, &AutoReplyRule::id) != rules.end();
}

QString notSaved() { return text("ذخیره نشد؛ دوباره امتحان کن.", "Couldn't save."); }

}

AutoReplyController::AutoReplyController(Container& container)
    : m_service(container.read(autoReplyServiceProvider))
    , m_trial(container.read(autoReplyTrialProvider))
    , m_features(container.read(newFeaturesProvider))
    , m_auth(container.read(authStateProvider))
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
    return m_catalog.limit.answering(active);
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

QCoro::Task<> AutoReplyController::edit(qint64 id)
{
    const Call call(this);
    const auto* known = rule(id);
    if (!current() || !known || busy().contains(keyOf("delete", id)))
        co_return;
    m_form.open(*current(), *known);
    co_await loadRules();
    if (const auto* now = call.isOver() ? nullptr : rule(id))
        m_form.renew(*now);
}

void AutoReplyController::cancelForm()
{
    const auto unconfirmed = m_form.unconfirmed();
    m_form.close();
    if (unconfirmed && unconfirmed->matches)
        loadRules();
}

QCoro::Task<> AutoReplyController::load()
{
    {
        Load load(this, m_loading);
        const auto answer = co_await load.answer([this] { return fetch(); });
        if (!answer)
            co_return;
        m_catalog = answer->data.catalog;
        take(answer->data.list);
    }
    if (!current())
        co_return;
    m_trial->begin(*current());
    if (current()->ready)
        co_await loadHistory();
}

QCoro::Task<Outcome> AutoReplyController::save()
{
    Action action(this, "save");
    if (action.isRepeated() || !m_form.isOpen() || !m_form.validate())
        co_return {};
    const auto session = m_auth->session();
    const auto answer = co_await store(action, m_form.rule());
    if (action.accepts(answer, notSaved())) {
        put(answer->data);
        m_form.close();
        successDialog(text("ذخیره شد", "Saved"));
    } else if (!action.isOver()) {
        m_form.fail(action.outcome().message);
    } else if (!action.outcome().isSuccessful && session == m_auth->session()) {
        // The user has left the page with the form, so a toast says that the rule wasn't saved.
        failedDialog(action.outcome().message);
    }
    // Load the rules again: some that the limit has held back so far may answer now.
    if (!action.isOver())
        loadRules();
    co_return action.outcome();
}

AutoReplyTask<AutoReplyRule> AutoReplyController::store(Action& action, AutoReplyRule rule)
{
    const auto id = rule.id;
    const auto unconfirmed = m_form.unconfirmed();
    // The service may store the texts a little differently, so a new rule is recognised by its
    // trigger.
    const auto isNew = [trigger = rule.trigger, before = m_list.items](const AutoReplyRule& other) {
        return other.trigger == trigger && !hasRule(before, other.id);
    };
    if (id) {
        const auto before = m_form.before();
        const auto rules = co_await m_service->index(rule.platform);
        if (!rules || !rules->status)
            co_return Failure { refusalOf(rules) };
        const auto isThis = [id](const AutoReplyRule& other) { return other.id == id; };
        if (const auto now = firstOf(rules->data.items, isThis))
            rule = merged(before, rule, *now);
    }
    const auto isSaved
        = [rule](const AutoReplyRule& other) { return toJson(other) == toJson(rule); };
    const auto save = [=, this](qint64 id) {
        auto numbered = rule;
        numbered.id = id;
        return m_service->save(numbered);
    };
    co_return co_await action.store<AutoReplyRule>(
        id, unconfirmed, isNew, isSaved, save, [this](auto matches) {
            return look([=, this] { return firstOf(m_list.items, matches); })();
        });
}

QCoro::Task<Outcome> AutoReplyController::setEnabled(qint64 id, bool isEnabled)
{
    Action action(this, keyOf("switch", id));
    const auto* known = rule(id);
    if (action.isRepeated() || !known)
        co_return {};
    const auto show = [this, id](bool isEnabled, bool isPaused) {
        return [=, this] {
            const auto shown = std::ranges::find(m_list.items, id, &AutoReplyRule::id);
            if (shown != m_list.items.end()) {
                shown->enabled = isEnabled;
                shown->paused = isPaused;
            }
        };
    };
    action.change({ &m_loading, &m_rulesLoading }, show(isEnabled, isEnabled && known->paused),
        show(known->enabled, known->paused));
    const auto isSwitched
        = [=](const AutoReplyRule& rule) { return rule.id == id && rule.enabled == isEnabled; };
    const auto answer
        = co_await action.answer([=, this] { return m_service->setEnabled(id, isEnabled); },
            look([=, this] { return firstOf(m_list.items, isSwitched); }));
    if (action.accepts(answer, notSaved()))
        put(answer->data);
    // Load the rules again: some that the limit has held back so far may answer now.
    if (!action.isOver())
        loadRules();
    co_return action.outcome();
}

QCoro::Task<Outcome> AutoReplyController::destroy(qint64 id)
{
    Action action(this, keyOf("delete", id));
    if (action.isRepeated() || !rule(id))
        co_return {};
    const auto answer = co_await action.answer(
        [=, this] { return m_service->deleteRule(id); }, look([=, this] { return !rule(id); }));
    if (action.accepts(answer, notSaved())) {
        m_list.items.removeIf([id](const AutoReplyRule& rule) { return rule.id == id; });
        noteChange();
        successDialog(text("حذف شد", "Deleted"));
    }
    if (!action.isOver())
        loadRules();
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

const AutoReplyRule* AutoReplyController::rule(qint64 id) const
{
    const auto rule = std::ranges::find(m_list.items, id, &AutoReplyRule::id);
    return rule == m_list.items.end() ? nullptr : &*rule;
}

void AutoReplyController::take(AutoReplyList list)
{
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
