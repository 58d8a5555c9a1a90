import QtQuick
import Palindorvex.Core
import Palindorvex.Home

// The card that introduces a feature. It folds away when there is none to introduce.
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
