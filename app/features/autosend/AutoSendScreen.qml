import QtQuick
import Palindorvex.Core
import Palindorvex.Autosend

// The AutoSend page: one of the user's rules as it runs, or the wizard that makes or changes a rule.
FocusScope {
    id: root

    readonly property AutosendController autosend: App.watch(root, "autosendControllerProvider")
    readonly property bool isWizard: autosend.loading.isLoaded && autosend.isWizardShown

    function cancel() { autosend.wizard.isChanged ? question.open() : autosend.cancelWizard(); }

    // On the wizard's first step, going back closes the wizard and shows the rule again.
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
            // The introduction has been seen when the user closes it, but not when it goes because the page is
            // covered or left.
            onAboutToHide: if (root.visible) root.autosend.introDone()
        }
    }
    Component.onCompleted: autosend.start()
    // The page is enabled again when the user comes back from a page that was opened over it.
    onEnabledChanged: if (enabled) autosend.start()
}
