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

/// Keeps the wizard while the user is away to connect a messenger. The page shows it again when it
/// next opens.
class WizardForLater : public Controller {
    Q_OBJECT

public:
    std::optional<KeptWizard> kept;

private:
    void onReset() override { kept.reset(); }
};

inline const Provider<WizardForLater> wizardForLaterProvider { "wizardForLaterProvider",
    Lifetime::Session, [](Container&) { return std::make_shared<WizardForLater>(); } };

/// The state of the AutoSend page. It shows one of the user's rules, which can be switched and
/// changed as it runs, or the wizard that makes and changes whole rules.
///
/// `busy` names what is being saved: "save" for the wizard, and "toggle:5", "settings:5",
/// "filters:5" and "delete:5" for the rule with the id 5.
class AutosendController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by autosendControllerProvider")
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    /// Whether the user had a rule when this was last known. If so, the page shows the outline of a
    /// rule while it loads, and otherwise the outline of the wizard.
    Q_PROPERTY(bool isConfigured READ isConfigured NOTIFY changed)
    /// Whether the introduction opens by itself: the user has no rule and has never seen it.
    Q_PROPERTY(bool isIntroDue READ isIntroDue NOTIFY changed)
    /// Whether the page shows the wizard and not a rule.
    Q_PROPERTY(bool isWizardShown READ isWizardShown NOTIFY changed)
    Q_PROPERTY(palindorvex::autosend::AutosendWizard* wizard READ wizard CONSTANT)
    Q_PROPERTY(bool isSaving READ isSaving NOTIFY changed)

    /// The user's rules; each row is an autosendRuleRow.
    Q_PROPERTY(QAbstractItemModel* rules READ rules CONSTANT)
    Q_PROPERTY(palindorvex::autosend::AutosendRoom room READ room NOTIFY changed)
    /// Whether the page tells that there can be several rules, which this user doesn't know yet.
    Q_PROPERTY(bool offersSecondRule READ offersSecondRule NOTIFY changed)

    // The rule that the page shows.
    Q_PROPERTY(qint64 shownId READ shownId NOTIFY changed)
    Q_PROPERTY(bool isOn READ isOn NOTIFY changed)
    Q_PROPERTY(bool isSwitching READ isSwitching NOTIFY changed)
    Q_PROPERTY(bool isDeleting READ isDeleting NOTIFY changed)
    Q_PROPERTY(QString statusTitle READ statusTitle NOTIFY changed)
    Q_PROPERTY(QString statusText READ statusText NOTIFY changed)
    /// The messenger of the shown rule's sources if the service receives nothing from there, and
    /// otherwise empty.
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

    /// Loads the rules, and brings back a wizard that was kept. Called when the page opens, and
    /// when the user comes back to it.
    Q_INVOKABLE void start();
    /// Loads the rules again. What is written in an open wizard stays.
    Q_INVOKABLE void refresh() { load(); }
    /// Shows the signature and replacements that were saved for a destination, even if the rules
    /// can't be loaded again. When they are next edited, the user begins with these.
    Q_INVOKABLE void takeExtras(const palindorvex::platform::Chat& chat);
    Q_INVOKABLE void introDone();
    Q_INVOKABLE void select(qint64 rule);
    /// Opens the wizard for a further rule, where there is room for one.
    Q_INVOKABLE void startNew();
    Q_INVOKABLE void dismissSecondRule();
    /// Opens the wizard for the rule that is shown.
    Q_INVOKABLE void startEdit() { edit(shownId()); }
    /// Closes the wizard; what was written in it is gone.
    Q_INVOKABLE void cancelWizard();
    /// Keeps the wizard as it is. Called before the user leaves the page to connect a messenger.
    Q_INVOKABLE void keepWizard() { m_forLater->kept = m_wizard.keep(); }
    Q_INVOKABLE void submit() { save(); }
    // turn() and remove() call toggle() and destroy(), and tell the user when those fail.
    /// Switches the rule that the page shows.
    Q_INVOKABLE void turn(bool isOn) { tellFailure(toggle(shownId(), isOn)); }
    Q_INVOKABLE void remove(qint64 rule) { tellFailure(destroy(rule)); }

    QCoro::Task<> load();
    /// Stores the rule that is in the wizard, and closes the wizard. If that fails, the wizard
    /// stays open and says why.
    QCoro::Task<Outcome> save();
    QCoro::Task<Outcome> toggle(qint64 rule, bool isOn);
    QCoro::Task<Outcome> destroy(qint64 rule);
    // While one change of a rule is being saved, further ones are gathered and saved together.
    QCoro::Task<Outcome> updateSettings(qint64 rule, AutosendSettings settings);
    /// `filters` has only the keys that change.
    QCoro::Task<Outcome> updateFilters(qint64 rule, Json filters);

private:
    void onDispose() override;

    /// Opens the wizard for a rule, and reads the rule again, as another device may have changed it
    /// since the page was loaded.
    QCoro::Task<> edit(qint64 rule);
    AutosendTask<ShowData> store(Action& action, AutosendSetup setup);
    /// Saves changes of a rule's settings or of its filters: `part` gives the settings or the
    /// filters of a rule, and `save` sends the changes to the service.
    template <class Part, class Save>
    QCoro::Task<Outcome> saveInTurn(
        const char* operation, qint64 rule, Json changes, Part part, Save save);
    QCoro::Task<Outcome> saveInstagram(Json settings);

    /// Loads the rules again when an answer was lost, and looks in them whether the change was
    /// made.
    template <class Find> auto look(Find find)
    {
        return Load::again(this, m_loading, [this] { return load(); }, find);
    }

    void take(AutosendListData data);
    void change(qint64 rule, const std::function<void(ShowData&)>& change);
    void put(const ShowData& rule);
    bool isBusy(const char* operation, qint64 rule) const;
    /// Called after each change that the service has made. A list of rules that was requested
    /// before the change is requested again.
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
    /// The changes that wait until a running save has ended, by the key of that save.
    QHash<QString, Json> m_next;
    RowModel<AutosendRuleRow> m_rules { &AutosendRuleRow::id };
    AutosendFlow m_flow;
    AutosendOptions m_options;
    AutosendWizard m_wizard { m_state };
};

inline const Provider<AutosendController> autosendControllerProvider { "autosendControllerProvider",
    Lifetime::Own,
    [](Container& container) { return std::make_shared<AutosendController>(container); } };

}
