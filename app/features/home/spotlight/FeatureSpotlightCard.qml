import QtQuick
import Palindorvex.Core
import Palindorvex.Home

// Introduces one feature, and takes no room without one.
Unfolding {
    id: root

    readonly property SpotlightController spotlight: App.watch(root, "spotlightProvider")

    bottomPadding: 16
    isOpen: spotlight.spotlight !== SpotlightController.None

    Loader {
        width: parent.width
        active: root.visible
        sourceComponent: SpotlightCard {
            spotlight: root.spotlight
        }
    }
}
