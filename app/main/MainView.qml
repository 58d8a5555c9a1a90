import QtQuick
import Palindorvex.Core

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
}
