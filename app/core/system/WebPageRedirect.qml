import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The page of a location that lies on the web: it opens the browser and leaves again.
Rectangle {
    id: root

    required property url address

    color: Theme.surface

    BusyIndicator {
        anchors.centerIn: parent
    }
    SequentialAnimation {
        running: true
        // The browser opens only once this page has been drawn.
        PauseAnimation {
            duration: 50
        }
        ScriptAction {
            script: App.openWebPage(root.address)
        }
        ScriptAction {
            script: Router.canPop ? Router.pop() : Router.goNamed("dashboard")
        }
    }
}
