import QtQuick
import Palindorvex.Autosend

// What stands beside the wizard's steps, or above them in a narrow window: at first how AutoSend works, and a preview
// of the rule.
Column {
    id: root

    required property AutosendWizard wizard
    required property bool isBeside

    readonly property bool isFirst: wizard.step === AutosendWizard.Source

    spacing: 16

    Loader {
        width: parent.width
        active: root.isFirst && !root.wizard.isEditing
        visible: active
        sourceComponent: HowItWorks { }
    }
    Loader {
        width: parent.width
        active: root.isBeside
        visible: active
        sourceComponent: RoutePreview { route: root.wizard.route }
    }
    Loader {
        width: parent.width
        active: !root.isBeside && !root.isFirst
        visible: active
        sourceComponent: RouteStrip { route: root.wizard.route }
    }
}
