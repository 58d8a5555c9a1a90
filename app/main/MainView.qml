import QtQuick
import Palindorvex.Core
import Palindorvex.Splash

// Everything in the window: the pages, the notices over them, and the splash scene until they are ready.
FocusScope {
    id: root

    readonly property StartUp startUp: App.watch(root, "startUpProvider")
    // A popup that closes gives the keyboard to the window, and not to what is in it.
    readonly property bool hasLostFocus: Window.window && Window.activeFocusItem === Window.contentItem

    onHasLostFocusChanged: if (hasLostFocus) Qt.callLater(root.forceActiveFocus)

    anchors.fill: parent
    focus: true

    PageView {
        anchors.fill: parent
        pages: Router.rootPages
        visible: root.startUp.isDone
    }
    StartUpError {
        anchors.fill: parent
        visible: !!root.startUp.error
        message: root.startUp.error
    }
    ToastOverlay { }
    Loader {
        id: splash
        anchors.fill: parent
        sourceComponent: AppSplashGate {
            isReady: root.startUp.isAppReady
            onFinished: splash.active = false
        }
    }
}
