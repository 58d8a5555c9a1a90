import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// One notice at the top of the window. It goes when its time is over; that stands still while the pointer or
// the keyboard is in the notice.
Rectangle {
    id: root

    required property int toastId
    required property int kind
    required property string message
    required property int duration
    required property string actionLabel

    readonly property color accent: kind === Toasts.Error ? "#FF4F49" : kind === Toasts.Warning ? Theme.warning
                                    : kind === Toasts.Success ? Theme.success : Theme.primary
    readonly property string icon: kind === Toasts.Error ? "error_rounded" : kind === Toasts.Warning ? "warning_rounded"
                                   : kind === Toasts.Success ? "check_circle_rounded" : "info_rounded"
    property real timeLeft: 1

    implicitHeight: texts.height + 24
    radius: 14
    color: Theme.surfaceContainerHighest
    border.width: 0.5
    border.color: Theme.alpha(accent, 100)

    Accessible.role: Accessible.AlertMessage
    Accessible.name: message

    SoftShadow {
        anchors.fill: parent
        z: -1
        blur: 20
        offset: 6
        color: Theme.alpha("black", Theme.dark ? 110 : 26)
    }
    // Takes the presses, so that what lies below the toast gets none.
    MouseArea {
        anchors.fill: parent
        acceptedButtons: Qt.AllButtons
        onWheel: wheel => wheel.accepted = true
    }
    AppIcon {
        id: sign
        anchors { left: parent.left; leftMargin: 14; top: texts.top }
        icon: root.icon
        size: 20
        color: root.accent
    }
    Column {
        id: texts
        anchors { left: sign.right; leftMargin: 10; right: close.left; rightMargin: 4; top: parent.top; topMargin: 12 }
        spacing: 4

        Label {
            width: parent.width
            text: root.message
            font: Theme.bodySmall
            wrapMode: Text.Wrap
        }
        Button {
            id: action
            visible: root.actionLabel
            anchors { left: parent.left; leftMargin: -8 }
            implicitHeight: 32
            horizontalPadding: 8
            flat: true
            text: root.actionLabel
            onClicked: Toasts.runAction(root.toastId)
        }
    }
    ToolButton {
        id: close
        anchors { right: parent.right; rightMargin: 6; top: parent.top; topMargin: 6 }
        implicitWidth: 32
        implicitHeight: 32
        icon.name: "close"
        icon.width: 16
        text: App.text("بستن", "Close")
        onClicked: Toasts.dismiss(root.toastId)
    }
    Item {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; leftMargin: 14; rightMargin: 14 }
        height: 2

        Rectangle {
            anchors.fill: parent
            radius: 1.5
            color: Theme.alpha(root.accent, 30)
        }
        Rectangle {
            width: parent.width * root.timeLeft
            anchors.left: parent.left
            height: 2
            radius: 1.5
            color: root.accent
        }
    }
    HoverHandler {
        id: pointer
        blocking: true
    }
    NumberAnimation on timeLeft {
        to: 0
        duration: root.duration
        paused: running && (pointer.hovered || action.activeFocus || close.activeFocus)
        onFinished: Toasts.dismiss(root.toastId)
    }

    // The toast comes down into its place.
    transform: Translate {
        NumberAnimation on y {
            from: -root.height / 10
            to: 0
            duration: Theme.duration(250)
            easing.type: Easing.OutCubic
        }
    }
    NumberAnimation on opacity {
        from: 0
        to: 1
        duration: Theme.duration(250)
        easing.type: Easing.OutCubic
    }
}
