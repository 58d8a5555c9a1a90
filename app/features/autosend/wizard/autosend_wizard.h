#pragma once

#include "core/state/operations.h"
#include "features/autosend/options/autosend_options.h"
#include "features/autosend/wizard/autosend_choices.h"
#include "features/autosend/wizard/autosend_targets.h"

namespace palindorvex::autosend {

struct KeptWizard;

/// The steps in which a rule is made or changed. Until it is saved, all rules keep running as they
/// are.
class AutosendWizard : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to an AutosendController")
    /// Whether the user has opened the wizard. A user without a rule sees the wizard even while
    /// this is false.
    Q_PROPERTY(bool isOpen READ isOpen NOTIFY changed)
    /// Whether the wizard changes a rule that exists.
    Q_PROPERTY(bool isEditing READ isEditing NOTIFY changed)
    /// Whether something was changed that closing the wizard would lose.
    Q_PROPERTY(bool isChanged READ isChanged NOTIFY changed)
    Q_PROPERTY(palindorvex::autosend::AutosendWizard::Step step READ step NOTIFY changed)
    /// For each step, whether the user can go there directly, without pressing "next".
    Q_PROPERTY(QList<bool> reachable READ reachable NOTIFY changed)
    /// Why the user can't go on, or why the rule couldn't be saved; empty when nothing is wrong.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    Q_PROPERTY(palindorvex::autosend::AutosendRoute route READ route NOTIFY changed)

    // The first step: where posts come from.
    Q_PROPERTY(QList<palindorvex::autosend::AutosendSourceMessenger> messengers READ messengers
            NOTIFY changed)
    /// Whether no connected messenger can be a source.
    Q_PROPERTY(bool hasNoMessenger READ hasNoMessenger NOTIFY changed)
    Q_PROPERTY(QString platform READ platform NOTIFY changed)
    /// What doesn't always work with the chosen messenger as a source; empty when everything does.
    Q_PROPERTY(QString warning READ warning NOTIFY changed)
    Q_PROPERTY(QStringList hints READ hints NOTIFY changed)
    /// The chats to choose as a source; each row is an autosendChoice.
    Q_PROPERTY(QAbstractItemModel* sources READ sources CONSTANT)
    Q_PROPERTY(bool hasSources READ hasSources NOTIFY changed)
    Q_PROPERTY(bool takesSeveralSources READ takesSeveralSources NOTIFY changed)

    // The second step: where posts go.
    Q_PROPERTY(palindorvex::autosend::AutosendTargets* targets READ targets CONSTANT)
    Q_PROPERTY(bool sendsToInstagram READ sendsToInstagram NOTIFY changed)
    Q_PROPERTY(bool sendsToRubika READ sendsToRubika NOTIFY changed)

    // The third step: which chat gets the reports.
    Q_PROPERTY(QAbstractItemModel* statusChats READ statusChats CONSTANT)
    Q_PROPERTY(bool hasStatusChats READ hasStatusChats NOTIFY changed)
    /// Whether every chat that could get the reports is already a destination.
    Q_PROPERTY(bool areStatusChatsTaken READ areStatusChatsTaken NOTIFY changed)

    Q_PROPERTY(palindorvex::autosend::AutosendOptions* options READ options CONSTANT)

public:
    enum Step { Source, Destinations, Reports, Options };
    Q_ENUM(Step)

    explicit AutosendWizard(const AutosendState& state);

    /// Opens the wizard at its first step, for a rule that exists or for a new one.
    void open(const AutosendSetup& setup = newSetup());
    /// Ends the wizard, which keeps what it shows: it is in sight until the page of the rule has
    /// come in. Then clear() empties it.
    void close();
    Q_INVOKABLE void clear();
    /// Gives what is in the wizard, for resume(). The wizard then counts as unchanged, so that the
    /// page is left without a question.
    KeptWizard keep();
    void resume(const KeptWizard& kept);
    /// Shows the rule as it was read again when the wizard opened, unless the user has changed
    /// something by then.
    void renew(const AutosendSetup& setup);
    /// Takes out the chats that no longer exist.
    void follow();
    /// Fills all lists again. Called when the choice has changed, or the rules were loaded again.
    void update();
    const AutosendSetup& setup() const { return m_draft.setup(); }
    /// The rule as it was before the user changed anything.
    const AutosendSetup& original() const { return m_draft.original(); }
    /// Knows of a new rule that the service may have made although its answer was lost. Each opened
    /// wizard has its own.
    const std::shared_ptr<UnconfirmedRecord<ShowData>>& unconfirmed() const
    {
        return m_unconfirmed;
    }

    bool isOpen() const { return m_isOpen; }
    bool isEditing() const { return setup().id; }
    bool isChanged() const { return m_draft.isChanged(); }
    Step step() const { return m_step; }
    const QString& error() const { return m_error; }
    void fail(const QString& error);
    AutosendRoute route() const;

    /// Whether the user can go to this step directly: for a new rule only to earlier steps, for one
    /// that exists to all of them.
    bool canReach(int step) const;
    QList<bool> reachable() const;
    Q_INVOKABLE void goToStep(int step);
    /// Shows the next step, or why this one isn't complete.
    Q_INVOKABLE void goOn();
    Q_INVOKABLE void goBack() { goToStep(m_step - 1); }
    /// Whether the rule can be saved. If not, the wizard shows the step in which something is
    /// missing.
    bool validate();

    QList<AutosendSourceMessenger> messengers() const;
    bool hasNoMessenger() const;
    const QString& platform() const { return setup().platform; }
    Q_INVOKABLE void pickSourcePlatform(const QString& platform);
    QString warning() const;
    QStringList hints() const;
    QAbstractItemModel* sources() { return &m_sources; }
    bool hasSources() const { return m_sources.rowCount() > 0; }
    bool takesSeveralSources() const { return m_draft.takesSeveralSources(); }
    Q_INVOKABLE void toggleSource(qint64 chat);

    AutosendTargets* targets() { return &m_targets; }
    bool sendsToInstagram() const { return hasTarget("instagram"); }
    bool sendsToRubika() const { return hasTarget("rubika"); }

    QAbstractItemModel* statusChats() { return &m_statusChats; }
    bool hasStatusChats() const { return m_statusChats.rowCount() > 0; }
    bool areStatusChatsTaken() const { return !hasStatusChats() && hasTarget(platform()); }
    Q_INVOKABLE void chooseStatusChat(qint64 chat);

    AutosendOptions* options() { return &m_options; }

Q_SIGNALS:
    void changed();

private:
    /// What is missing in a step; empty when nothing is.
    QString objection(Step step) const;
    QString sourceObjection() const;
    QString targetObjection() const;
    QString reportObjection() const;
    bool hasTarget(const QString& platform) const;
    QCoro::Task<Outcome> keepInstagram(Json settings);

    const AutosendState& m_state;
    AutosendDraft m_draft { m_state };
    bool m_isOpen = false;
    std::shared_ptr<UnconfirmedRecord<ShowData>> m_unconfirmed;
    Step m_step = Source;
    QString m_error;
    RowModel<AutosendChoice> m_sources { &AutosendChoice::id };
    RowModel<AutosendChoice> m_statusChats { &AutosendChoice::id };
    AutosendTargets m_targets { m_draft };
    AutosendOptions m_options;
};

/// A wizard as the user has left it to connect a messenger.
struct KeptWizard {
    AutosendSetup original;
    AutosendSetup setup;
    std::shared_ptr<UnconfirmedRecord<ShowData>> unconfirmed;
    AutosendWizard::Step step = AutosendWizard::Source;
    bool isOpen = false;
};

}
