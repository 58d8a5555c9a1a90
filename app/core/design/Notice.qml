import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Tells the user something in its place on the page. For what has just happened there are toasts.
//
//     Notice { width: parent.width; kind: Notice.Error; text: form.refusal }
Rectangle {
    id: root

    enum Kind { Info, Success, Warning, Error }

    property int kind: Notice.Info
    property string text
    property string icon: ["info_outlined", "check_circle_outlined", "error_outline_rounded", "error_outline_rounded"][kind]
    property string action
    // Whether the notice has a button that closes it. Its owner then hides it on `closed`.
    property bool isClosable

    readonly property color tone: [Theme.primary, Theme.success, Theme.warning, Theme.error][kind]

    signal triggered
    signal closed

    implicitHeight: Math.ceil(Math.max(label.height, button.visible ? button.height - 12 : 0)) + 24
    radius: 12
    color: Theme.alpha(tone, Theme.dark ? 26 : 16)
    border.width: 1
    border.color: Theme.alpha(tone, 70)
    Accessible.role: kind === Notice.Error ? Accessible.AlertMessage : Accessible.StaticText
    Accessible.name: text

    AppIcon {
        id: sign
        anchors { left: parent.left; leftMargin: 12; top: label.top; topMargin: Math.min(0, (label.height / label.lineCount - 18) / 2) }
        icon: root.icon
        size: 18
        color: root.tone
    }
    Label {
        id: label
        anchors {
            left: sign.right
            leftMargin: 10
            right: button.visible ? button.left : closer.visible ? closer.left : parent.right
            rightMargin: button.visible || closer.visible ? 4 : 12
            verticalCenter: parent.verticalCenter
        }
        text: root.text
        font: Theme.font(13, root.kind === Notice.Warning ? 600 : 400)
        color: root.kind === Notice.Error ? Theme.error : root.kind === Notice.Info ? Theme.onSurfaceVariant : Theme.onSurface
        lineHeight: 1.15
        wrapMode: Text.Wrap
        Accessible.ignored: true
    }
    Button {
        id: button
        anchors {
            right: closer.visible ? closer.left : parent.right
            rightMargin: closer.visible ? 0 : 6
            verticalCenter: parent.verticalCenter
        }
        visible: root.action
        implicitHeight: 36
        flat: true
        accent: root.tone
        text: root.action
        onClicked: root.triggered()
    }
    Loader {
        id: closer
        anchors { right: parent.right; rightMargin: 6; verticalCenter: parent.verticalCenter }
        visible: active
        active: root.isClosable
        sourceComponent: ToolButton {
            objectName: "notice-close"
            implicitWidth: 32
            implicitHeight: 32
            icon { name: "close"; width: 16; height: 16; color: root.tone }
            text: App.text("بستن", "Close")
            onClicked: root.closed()
        }
    }
}
