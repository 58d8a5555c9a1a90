import QtQuick
import Palindorvex.Core
import Palindorvex.Splash

// Everything in the window. The splash scene is on screen at once; the rest is made behind it.
FocusScope {
    id: root

    // A popup that closes gives the keyboard to the window, and not to what is in it.
    readonly property bool hasLostFocus: Window.window && Window.activeFocusItem === Window.contentItem

    function takeFocus() {
        // By now, another popup may have it.
        if (hasLostFocus)
            forceActiveFocus();
    }

    onHasLostFocusChanged: if (hasLostFocus) Qt.callLater(takeFocus)

    anchors.fill: parent
    focus: true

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
    // Each notice is in sight for all of its seconds.
    Loader {
        active: !splash.active
        asynchronous: true
        source: "qrc:/qt/qml/Palindorvex/Core/ToastOverlay.qml"
    }
}
