import QtQuick
import Palindorvex.Core
import Palindorvex.Splash

// All that is in the window. The splash scene is on screen at once, and the rest is made behind it.
FocusScope {
    id: root

    // True when the window itself has the keyboard, and nothing in it: a popup that closes gives it there.
    readonly property bool hasLostFocus: Window.window && Window.activeFocusItem === Window.contentItem

    function takeFocus() {
        // Another popup may have taken the keyboard by now.
        if (hasLostFocus)
            forceActiveFocus();
    }

    onHasLostFocusChanged: if (hasLostFocus) Qt.callLater(takeFocus)

    anchors.fill: parent
    focus: true

    Binding {
        target: Theme
        property: "dotsPerPixel"
        value: Screen.devicePixelRatio
    }
    Loader {
        id: content
        anchors.fill: parent
        focus: true
        asynchronous: true
        source: "AppContent.qml"
    }
    Loader {
        id: splash
        anchors.fill: parent
        sourceComponent: AppSplashGate {
            isReady: content.item?.isReady ?? false
            onFinished: splash.active = false
        }
    }
    // Notices wait for the end of the splash scene, so that each can be read for all of its seconds.
    Loader {
        active: !splash.active
        asynchronous: true
        source: "qrc:/qt/qml/Palindorvex/Core/ToastOverlay.qml"
    }
}
