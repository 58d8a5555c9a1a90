import QtQuick
import Palindorvex.Core
import Palindorvex.Home

// Introduces one feature, and takes no room without one.
Unfold {
    id: root

    readonly property SpotlightController spotlight: App.watch(root, "spotlightProvider")

    isOpen: spotlight.spotlight !== SpotlightController.None

    Loader {
        width: parent.width
        active: root.visible
        sourceComponent: SpotlightCard {
            spotlight: root.spotlight
        }
    }
}
