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

/// The state of one page of automatic replies. Either it shows all messengers, or the rules of one.
///
/// `busy` names what is being saved: "save" for the form, and "switch:5" and "delete:5" for the
/// rule with the id 5.
class AutoReplyController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by autoReplyControllerProvider")
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    /// Whether the page in front opens the introduction, which this user has never seen.
    Q_PROPERTY(bool isIntroDue READ isIntroDue NOTIFY changed)
    Q_PROPERTY(palindorvex::auto_reply::AutoReplyMeter meter READ meter NOTIFY changed)

    // The page of all messengers.
    /// The messengers to choose; each row is an autoReplyMessengerRow.
    Q_PROPERTY(QAbstractItemModel* messengers READ messengers CONSTANT)
    /// How many rules answer, on all messengers together.
    Q_PROPERTY(int active READ active NOTIFY changed)
    Q_PROPERTY(QString summary READ summary NOTIFY changed)
    Q_PROPERTY(QString sampleReply READ sampleReply NOTIFY changed)

    // The page of one messenger.
    Q_PROPERTY(QString platform READ platform NOTIFY changed)
    /// False once the messengers are loaded and this page's messenger isn't among them.
    Q_PROPERTY(bool isKnown READ isKnown NOTIFY changed)
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(QString subtitle READ subtitle NOTIFY changed)
    Q_PROPERTY(palindorvex::auto_reply::AutoReplyNotice notice READ notice NOTIFY changed)
    Q_PROPERTY(bool canAdd READ canAdd NOTIFY changed)
    /// Whether the page shows the rules. A notice above them may say why they don't answer now.
    Q_PROPERTY(bool areRulesShown READ areRulesShown NOTIFY changed)
    Q_PROPERTY(palindorvex::auto_reply::AutoReplyStatus status READ status NOTIFY changed)
    /// The messenger's rules; each row is an autoReplyRuleRow.
    Q_PROPERTY(QAbstractItemModel* rules READ rules CONSTANT)
    Q_PROPERTY(bool hasRules READ hasRules NOTIFY changed)
    Q_PROPERTY(QList<palindorvex::auto_reply::AutoReplyTemplateRow> templates READ templates NOTIFY
            changed)
    Q_PROPERTY(palindorvex::auto_reply::AutoReplyForm* form READ form CONSTANT)
    Q_PROPERTY(bool isSaving READ isSaving NOTIFY changed)
    Q_PROPERTY(palindorvex::auto_reply::AutoReplyTrial* trial READ trial CONSTANT)
    /// The latest messages and what was answered; each row is an autoReplyHistoryRow.
    Q_PROPERTY(QAbstractItemModel* history READ history CONSTANT)
    /// The newest rows of `history`, for the card on the page.
    Q_PROPERTY(QAbstractItemModel* recent READ recent CONSTANT)
    Q_PROPERTY(bool hasMoreHistory READ hasMoreHistory NOTIFY changed)
    Q_PROPERTY(bool isHistoryLoading READ isHistoryLoading NOTIFY changed)

public:
    explicit AutoReplyController(Container& container);

    const AutoReplyList& list() const { return m_list; }

    const LoadState& loading() const { return m_loading.state(); }
    bool isLoaded() const { return m_loading.isLoaded(); }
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

    /// Loads one messenger, or all of them when `platform` is empty. Called when the page opens.
    Q_INVOKABLE void start(const QString& platform = {});
    /// Loads the page again. Also called when the user comes back to it.
    Q_INVOKABLE void refresh() { load(); }
    Q_INVOKABLE void introDone();
    /// startBlank(), startFromTemplate() and startEdit() open the form: for a new rule, for a
    /// ready-made one, and for a rule that exists.
    Q_INVOKABLE void startBlank();
    Q_INVOKABLE void startFromTemplate(int place);
    Q_INVOKABLE void startEdit(qint64 rule) { edit(rule); }
    /// Closes the form; what was written in it is gone.
    Q_INVOKABLE void cancelForm();
    Q_INVOKABLE void submit() { save(); }
    // turn() and remove() call setEnabled() and destroy(), and tell the user when those fail.
    Q_INVOKABLE void turn(qint64 rule, bool isOn) { tellFailure(setEnabled(rule, isOn)); }
    Q_INVOKABLE void remove(qint64 rule) { tellFailure(destroy(rule)); }

    QCoro::Task<> load();
    /// Stores the rule that is in the form, and closes the form. If that fails, the form stays open
    /// and says why.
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
    /// Loads the rules again when an answer was lost, and looks in them whether the change was
    /// made.
    template <class Find> auto look(Find find)
    {
        return Load::again(this, m_rulesLoading, [this] { return loadRules(); }, find);
    }
    QCoro::Task<> loadHistory();
    /// Opens the form for a rule, and reads the rule again, as another device may have changed it
    /// since the page was loaded.
    QCoro::Task<> edit(qint64 rule);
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
