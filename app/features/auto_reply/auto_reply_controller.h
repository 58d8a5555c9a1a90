#pragma once

#include "core/design/new_features.h"
#include "core/design/toasts.h"
#include "core/state/operations.h"
#include "core/state/row_model.h"
#include "features/auto_reply/auto_reply_service.h"
#include "features/auto_reply/editor/auto_reply_form.h"
#include "features/auto_reply/messenger/auto_reply_rows.h"
#include "features/auto_reply/messenger/auto_reply_trial.h"
#include "features/auto_reply/overview/auto_reply_overview.h"

namespace palindorvex::auto_reply {

/// What one page of automatic replies shows: all messengers, or the rules of one.
///
/// What is under way is in `busy`: "save", "switch:5", "delete:5".
class AutoReplyController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by autoReplyControllerProvider")
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    /// Whether the page in front opens the introduction, which this user has never seen.
    Q_PROPERTY(bool isIntroDue READ isIntroDue NOTIFY changed)
    Q_PROPERTY(palindorvex::auto_reply::AutoReplyMeter meter READ meter NOTIFY changed)

    // All messengers.
    /// Rows are an autoReplyMessengerRow.
    Q_PROPERTY(QAbstractItemModel* messengers READ messengers CONSTANT)
    /// How many rules are on, over all of them.
    Q_PROPERTY(int active READ active NOTIFY changed)
    Q_PROPERTY(QString summary READ summary NOTIFY changed)
    Q_PROPERTY(QString sampleReply READ sampleReply NOTIFY changed)

    // One messenger.
    Q_PROPERTY(QString platform READ platform NOTIFY changed)
    /// False once the messengers are loaded and this page's messenger isn't among them.
    Q_PROPERTY(bool isKnown READ isKnown NOTIFY changed)
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(QString subtitle READ subtitle NOTIFY changed)
    Q_PROPERTY(palindorvex::auto_reply::AutoReplyNotice notice READ notice NOTIFY changed)
    Q_PROPERTY(bool canAdd READ canAdd NOTIFY changed)
    /// Whether the page shows the rules; above them may be a notice why they don't answer.
    Q_PROPERTY(bool areRulesShown READ areRulesShown NOTIFY changed)
    Q_PROPERTY(palindorvex::auto_reply::AutoReplyStatus status READ status NOTIFY changed)
    /// Rows are an autoReplyRuleRow.
    Q_PROPERTY(QAbstractItemModel* rules READ rules CONSTANT)
    Q_PROPERTY(bool hasRules READ hasRules NOTIFY changed)
    Q_PROPERTY(QList<palindorvex::auto_reply::AutoReplyTemplateRow> templates READ templates NOTIFY
            changed)
    Q_PROPERTY(palindorvex::auto_reply::AutoReplyForm* form READ form CONSTANT)
    Q_PROPERTY(bool isSaving READ isSaving NOTIFY changed)
    Q_PROPERTY(palindorvex::auto_reply::AutoReplyTrial* trial READ trial CONSTANT)
    /// Rows are an autoReplyHistoryRow.
    Q_PROPERTY(QAbstractItemModel* history READ history CONSTANT)
    /// The newest rows of the history, for the card on the page.
    Q_PROPERTY(QAbstractItemModel* recent READ recent CONSTANT)
    Q_PROPERTY(bool hasMoreHistory READ hasMoreHistory NOTIFY changed)
    Q_PROPERTY(bool isHistoryLoading READ isHistoryLoading NOTIFY changed)

public:
    explicit AutoReplyController(Container& container);

    const AutoReplyCatalog& catalog() const { return m_catalog; }
    const AutoReplyList& list() const { return m_list; }

    const LoadState& loading() const { return m_loading.state(); }
    bool isLoaded() const { return m_loading.isLoaded(); }
    bool isLoading() const { return m_loading.isRunning(); }
    QString error() const { return m_loading.error(); }
    bool isIntroDue() const;
    AutoReplyMeter meter() const;

    QAbstractItemModel* messengers() { return &m_messengers; }
    int active() const;
    QString summary() const { return autoReplySummary(active()); }
    QString sampleReply() const;

    const QString& platform() const { return m_platform; }
    bool isKnown() const { return current() || (!isLoaded() && !m_platform.isEmpty()); }
    QString title() const;
    QString subtitle() const;
    AutoReplyNotice notice() const;
    bool canAdd() const;
    bool areRulesShown() const;
    AutoReplyStatus status() const;
    QAbstractItemModel* rules() { return &m_rules; }
    bool hasRules() const { return !m_list.items.isEmpty(); }
    QList<AutoReplyTemplateRow> templates() const;
    AutoReplyForm* form() { return &m_form; }
    bool isSaving() const { return busy().contains("save"); }
    AutoReplyTrial* trial() const { return m_trial.get(); }
    QAbstractItemModel* history() { return &m_history; }
    QAbstractItemModel* recent() { return &m_recent; }
    bool hasMoreHistory() const { return m_history.rowCount() > m_recent.rowCount(); }
    bool isHistoryLoading() const { return m_historyLoading.isRunning(); }

    /// Called when the page opens, for one messenger or for all of them.
    Q_INVOKABLE void start(const QString& platform = {});
    /// Called also when the page is in front again.
    Q_INVOKABLE void refresh() { load(); }
    Q_INVOKABLE void introDone();
    /// Opens the form for a rule of the user's own, a ready-made one, or one that is there.
    Q_INVOKABLE void startBlank();
    Q_INVOKABLE void startFromTemplate(int place);
    Q_INVOKABLE void startEdit(qint64 rule);
    /// Closes the form; what was written in it is gone.
    Q_INVOKABLE void cancelForm();
    Q_INVOKABLE void submit() { save(); }
    // These call setEnabled() and destroy(), and tell the user when that fails.
    Q_INVOKABLE void turn(qint64 rule, bool isOn) { tellFailure(setEnabled(rule, isOn)); }
    Q_INVOKABLE void remove(qint64 rule) { tellFailure(destroy(rule)); }

    QCoro::Task<> load();
    /// Stores the rule that is in the form, and closes the form. It stays open and shows why when
    /// that fails.
    QCoro::Task<Outcome> save();
    QCoro::Task<Outcome> setEnabled(qint64 rule, bool isEnabled);
    QCoro::Task<Outcome> destroy(qint64 rule);

private:
    struct Everything {
        AutoReplyCatalog catalog;
        AutoReplyList list;
    };

    AutoReplyTask<Everything> fetch();
    QCoro::Task<> loadRules();
    /// Loads the rules again, in which an Action then looks whether it was done.
    template <class Find> auto look(Find find)
    {
        return Load::again(
            this, m_rulesLoading, [this] { return loadRules(); }, find);
    }
    QCoro::Task<> loadHistory();
    AutoReplyTask<AutoReplyRule> store(Action& action, AutoReplyRule rule);

    const AutoReplyPlatform* current() const { return m_catalog.platform(m_platform); }
    const AutoReplyAccount* account() const { return m_catalog.account(m_platform); }
    const AutoReplyRule* rule(qint64 id) const;
    void take(AutoReplyList list);
    void put(const AutoReplyRule& rule);
    void noteChange();
    void showRows();

    std::shared_ptr<AutoReplyService> m_service;
    std::shared_ptr<AutoReplyTrial> m_trial;
    std::shared_ptr<NewFeaturesNotifier> m_features;
    std::shared_ptr<AuthState> m_auth;
    QString m_platform;
    AutoReplyCatalog m_catalog;
    AutoReplyList m_list;
    Loading m_loading;
    Loading m_rulesLoading;
    Loading m_historyLoading;
    RowModel<AutoReplyMessengerRow> m_messengers { &AutoReplyMessengerRow::platform };
    RowModel<AutoReplyRuleRow> m_rules { &AutoReplyRuleRow::id };
    RowModel<AutoReplyHistoryRow> m_history { &AutoReplyHistoryRow::id };
    RowModel<AutoReplyHistoryRow> m_recent { &AutoReplyHistoryRow::id };
    AutoReplyForm m_form;
};

inline const Provider<AutoReplyController> autoReplyControllerProvider {
    "autoReplyControllerProvider", Lifetime::Own,
    [](Container& container) { return std::make_shared<AutoReplyController>(container); }
};

}
