import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// The rules by which posts go on by themselves: one of them as it runs, or the wizard that makes and changes one.
FocusScope {
    id: root

    readonly property AutosendController autosend: App.watch(root, "autosendControllerProvider")
    readonly property bool isWizard: autosend.loading.isLoaded && autosend.isWizardShown

    function cancel() { autosend.wizard.isChanged ? question.open() : autosend.cancelWizard(); }

    // From its first step, the wizard leads back to the rule that it was opened over.
    BackGuard {
        active: root.autosend.wizard.isOpen && root.autosend.wizard.step === AutosendWizard.Source
        onBackRequested: root.cancel()
    }
    DiscardQuestion {
        id: question
        isNeeded: root.autosend.wizard.isChanged
        onAccepted: root.autosend.cancelWizard()
    }

    InTurn {
        anchors.fill: parent
        focus: true
        fading: 420
        content: root.isWizard ? wizard : rule
    }

    Component {
        id: wizard

        WizardFlow {
            autosend: root.autosend
            onCancelled: root.cancel()
        }
    }
    Component {
        id: rule
        RulePage { autosend: root.autosend }
    }
    OnDemand {
        needed: root.autosend.isIntroDue && root.visible

        AutosendIntro {
            visible: root.autosend.isIntroDue && root.visible
            // Not when the page is covered or left.
            onAboutToHide: if (root.visible) root.autosend.introDone()
        }
    }
    Component.onCompleted: autosend.start()
    // Back from a page that was opened over it.
    onEnabledChanged: if (enabled) autosend.start()
}
