import QtQuick
import Palindorvex.Core

// Shows one page in place of another; each comes in from a little below.
Loader {
    id: root

    onLoaded: arrival.restart()
    transform: Translate { id: rise }

    ParallelAnimation {
        id: arrival

        NumberAnimation { target: root; property: "opacity"; from: 0; to: 1; duration: Theme.duration(420); easing.type: Easing.OutQuad }
        NumberAnimation { target: rise; property: "y"; from: 0.025 * root.height; to: 0; duration: Theme.duration(420); easing.type: Easing.OutQuad }
    }
}
