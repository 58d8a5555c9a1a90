import QtQuick
import Palindorvex.Core

// Dims the page under a modal popup.
Rectangle {
    color: Theme.alpha("black", 120)

    Behavior on opacity {
        NumberAnimation {
            duration: Theme.duration(150)
        }
    }
}
