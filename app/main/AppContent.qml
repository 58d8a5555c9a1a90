import QtQuick
import Palindorvex.Core

// What the window shows once the application has started: its pages, or why it can't start.
FocusScope {
    id: root

    readonly property StartUp startUp: App.watch(root, "startUpProvider")
    readonly property Leaving leaving: App.watch(root, "leavingProvider")
    readonly property bool isReady: !!startUp.error || pages.isReady

    focus: true

    PageView {
        id: pages
        anchors.fill: parent
        pages: Router.rootPages
        visible: root.startUp.isDone
    }
    StartUpError {
        anchors.fill: parent
        visible: !!root.startUp.error
        message: root.startUp.error
    }
    OnDemand {
        needed: root.leaving.isHeldUp

        LeaveDialog { leaving: root.leaving }
    }
}
