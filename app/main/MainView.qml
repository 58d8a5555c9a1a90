import QtQuick
import Palindorvex.Core
import Palindorvex.Splash

// Everything in the window: the pages, the notices over them, and the splash scene until they are ready.
FocusScope {
    id: root

    readonly property StartUp startUp: App.watch(root, "startUpProvider")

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
