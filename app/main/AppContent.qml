import QtQuick
import Palindorvex.Core

// What is seen once the application has started: the pages and the notices over them, or why it can't start.
FocusScope {
    id: root

    required property StartUp startUp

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
}
