import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// What the steps lead to: first how it works, then the way of the posts as far as it is set up.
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
