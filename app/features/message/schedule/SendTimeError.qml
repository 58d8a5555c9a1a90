import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// What is wrong with a chosen send time; it takes no room while nothing is.
Item {
    id: root

    required property SendTimeChoice choice

    implicitHeight: choice.error ? problem.height : 0
    visible: height > 0
    clip: true
    Accessible.role: Accessible.AlertMessage
    Accessible.name: choice.error

    Behavior on implicitHeight {
        NumberAnimation { duration: Theme.duration(250); easing.type: Easing.OutCubic }
    }
    AppIcon {
        anchors.left: parent.left
        y: 1
        icon: "alert"
        size: 18
        color: Theme.error
    }
    Label {
        id: problem
        objectName: "send-time-error"
        anchors { left: parent.left; leftMargin: 28; right: parent.right }
        text: root.choice.error
        font: Theme.font(13, 500)
        color: Theme.error
        wrapMode: Text.Wrap
    }
}
