#pragma once

#include "core/design/new_features.h"
#include "core/design/toasts.h"
#include "core/state/operations.h"
#include "features/account/base_controller.h"
#include "features/autosend/autosend_service.h"
#include "features/autosend/dashboard/autosend_flow.h"
#include "features/autosend/dashboard/autosend_rule_row.h"
#include "features/autosend/wizard/autosend_wizard.h"
#include "features/home/feed/feed_controller.h"

namespace palindorvex::autosend {

/// A wizard that was left to connect a messenger; it is there again when the page next opens.
class WizardForLater : public Controller {
    Q_OBJECT

public:
    std::optional<KeptWizard> kept;

private:
    void onReset() override { kept.reset(); }
};

inline const Provider<WizardForLater> wizardForLaterProvider { "wizardForLaterProvider",
    Lifetime::Session, [](Container&) { return std::make_shared<WizardForLater>(); } };

/// What the AutoSend page shows: one of the user's rules, which can be switched and changed as it
/// runs, or the wizard that makes and changes whole rules.
///
/// What is under way is in `busy`: "save", "toggle:5", "settings:5", "filters:5", "delete:5".
class AutosendController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by autosendControllerProvider")
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    /// The user had a rule when this was last known: what is loading will look like one.
    Q_PROPERTY(bool isConfigured READ isConfigured NOTIFY changed)
    /// The user has no rule and has never seen what the feature does.
    Q_PROPERTY(bool isIntroDue READ isIntroDue NOTIFY changed)
    /// In place of a rule.
    Q_PROPERTY(bool isWizardShown READ isWizardShown NOTIFY changed)
    Q_PROPERTY(palindorvex::autosend::AutosendWizard* wizard READ wizard CONSTANT)
    Q_PROPERTY(bool isSaving READ isSaving NOTIFY changed)

    /// Rows are an autosendRuleRow.
    Q_PROPERTY(QAbstractItemModel* rules READ rules CONSTANT)
    Q_PROPERTY(palindorvex::autosend::AutosendRoom room READ room NOTIFY changed)
    /// The user doesn't know yet that there can be several.
    Q_PROPERTY(bool offersSecondRule READ offersSecondRule NOTIFY changed)

    // The rule that is shown.
    Q_PROPERTY(qint64 shownId READ shownId NOTIFY changed)
    Q_PROPERTY(bool isOn READ isOn NOTIFY changed)
    Q_PROPERTY(bool isSwitching READ isSwitching NOTIFY changed)
    Q_PROPERTY(bool isDeleting READ isDeleting NOTIFY changed)
    Q_PROPERTY(QString statusTitle READ statusTitle NOTIFY changed)
    Q_PROPERTY(QString statusText READ statusText NOTIFY changed)
    /// The messenger of its sources, when nothing comes in from there.
    Q_PROPERTY(QString silentMessenger READ silentMessenger NOTIFY changed)
    Q_PROPERTY(palindorvex::autosend::AutosendFlow* flow READ flow CONSTANT)
    Q_PROPERTY(palindorvex::autosend::AutosendOptions* options READ options CONSTANT)

public:
    explicit AutosendController(Container& container);

    const AutosendState& state() const { return m_state; }

    bool isLoaded() const { return m_loading.isLoaded(); }
    const LoadState& loading() const { return m_loading.state(); }
    bool isConfigured() const;
    bool isIntroDue() const;
    bool isWizardShown() const { return !m_state.shown() || m_wizard.isOpen(); }
    AutosendWizard* wizard() { return &m_wizard; }
    bool isSaving() const { return busy().contains("save"); }

    QAbstractItemModel* rules() { return &m_rules; }
    AutosendRoom room() const { return autosendRoom(m_state); }
    bool offersSecondRule() const;

    qint64 shownId() const { return m_state.autoSendId; }
    bool isOn() const { return m_state.shown() && m_state.shown()->status; }
    bool isSwitching() const { return isBusy("toggle", shownId()); }
    bool isDeleting() const { return isBusy("delete", shownId()); }
    QString statusTitle() const;
    QString statusText() const;
    QString silentMessenger() const;
    AutosendFlow* flow() { return &m_flow; }
    AutosendOptions* options() { return &m_options; }

    /// The page has opened.
    Q_INVOKABLE void start();
    /// An open wizard stays as it is.
    Q_INVOKABLE void refresh() { load(); }
    /// A destination's signature and replacements were saved. They are shown, and changed from
    /// there, whether or not the rules can be loaded again.
    Q_INVOKABLE void takeExtras(const palindorvex::platform::Chat& chat);
    Q_INVOKABLE void introDone();
    Q_INVOKABLE void select(qint64 rule);
    /// Opens the wizard for a further rule, where there is room for one.
    Q_INVOKABLE void startNew();
    Q_INVOKABLE void dismissSecondRule();
    /// Opens the wizard for the rule that is shown.
    Q_INVOKABLE void startEdit();
    /// Closes the wizard; what was written in it is gone.
    Q_INVOKABLE void cancelWizard();
    /// The user goes to connect a messenger, and comes back.
    Q_INVOKABLE void keepWizard() { m_forLater->kept = m_wizard.keep(); }
    Q_INVOKABLE void submit() { save(); }
    // The same as below; the user is told when it fails.
    /// The rule that is shown.
    Q_INVOKABLE void turn(bool isOn) { tellFailure(toggle(shownId(), isOn)); }
    Q_INVOKABLE void remove(qint64 rule) { tellFailure(destroy(rule)); }

    QCoro::Task<> load();
    /// Makes or replaces the rule in the wizard, and leaves the wizard. What goes wrong stands in
    /// it.
    QCoro::Task<Outcome> save();
    QCoro::Task<Outcome> toggle(qint64 rule, bool isOn);
    QCoro::Task<Outcome> destroy(qint64 rule);
    // What is chosen while another change is saved goes together with the next one.
    QCoro::Task<Outcome> updateSettings(qint64 rule, AutosendSettings settings);
    /// The changed keys alone.
    QCoro::Task<Outcome> updateFilters(qint64 rule, Json filters);

private:
    void onDispose() override;

    AutosendTask<ShowData> store(Action& action, AutosendSetup setup);
    /// `part` gives what of a rule the changes are for, and `save` that part as the service has it.
    template <class Part, class Save>
    QCoro::Task<Outcome> saveInTurn(
        const char* operation, qint64 rule, Json changes, Part part, Save save);
    /// In the wizard from which it was saved, or as a notice when that is closed.
    void tellNotSaved(int opening, const QString& message);
    QCoro::Task<> saveInstagram(Json settings);

    /// For an Action to look with.
    template <class Find> auto look(Find find)
    {
        return Load::again(
            this, m_loading, [this] { return load(); }, find);
    }

    void take(AutosendListData data);
    void change(qint64 rule, const std::function<void(ShowData&)>& change);
    void put(const ShowData& rule);
    bool isBusy(const char* operation, qint64 rule) const;
    /// Whatever the service has agreed to makes older answers old.
    void noteChange();
    void remember();
    void showAll();

    std::shared_ptr<AutosendService> m_service;
    std::shared_ptr<Preferences> m_preferences;
    std::shared_ptr<NewFeaturesNotifier> m_features;
    std::shared_ptr<home::FeedController> m_feed;
    std::shared_ptr<account::BaseController> m_account;
    std::shared_ptr<WizardForLater> m_forLater;
    std::shared_ptr<AuthState> m_auth;
    AutosendState m_state;
    Loading m_loading;
    /// What the next save takes, by the key of the one that runs.
    QHash<QString, Json> m_next;
    /// How often the wizard's rule was sent.
    int m_saves = 0;
    RowModel<AutosendRuleRow> m_rules { &AutosendRuleRow::id };
    AutosendFlow m_flow;
    AutosendOptions m_options;
    AutosendWizard m_wizard { m_state };
};

inline const Provider<AutosendController> autosendControllerProvider { "autosendControllerProvider",
    Lifetime::Own,
    [](Container& container) { return std::make_shared<AutosendController>(container); } };

}
