import QtQuick
import Palindorvex.Core
import Palindorvex.Splash

// Everything in the window. The splash scene is on screen at once; the rest is made behind it.
FocusScope {
    id: root

    readonly property StartUp startUp: App.watch(root, "startUpProvider")
    // A popup that closes gives the keyboard to the window, and not to what is in it.
    readonly property bool hasLostFocus: Window.window && Window.activeFocusItem === Window.contentItem

    onHasLostFocusChanged: if (hasLostFocus) Qt.callLater(root.forceActiveFocus)

    anchors.fill: parent
    focus: true

    Loader {
        id: content
        anchors.fill: parent
        focus: true
        asynchronous: true
    }
    Connections {
        target: content.source.toString() ? null : root.Window.window
        function onFrameSwapped() { content.setSource("AppContent.qml", { startUp: root.startUp }) }
    }
    Loader {
        id: splash
        anchors.fill: parent
        sourceComponent: AppSplashGate {
            isReady: root.startUp.isAppReady && content.status === Loader.Ready
            onFinished: splash.active = false
        }
    }
}
