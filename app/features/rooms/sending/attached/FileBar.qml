import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Compose

// The single file of the next message.
Rectangle {
    id: root

    property alias attached: file.file
    property bool isVoice

    readonly property color tint: isVoice ? ChatTokens.accent : file.kindColor

    signal removed()
    signal retried()
    signal edited()

    implicitHeight: 60
    radius: 12
    color: Theme.surfaceContainerHighest
    border.width: 1
    border.color: Theme.outline

    AttachedFile {
        id: file
    }
    T.AbstractButton {
        id: picture
        objectName: "attachment-picture"
        anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
        width: 44
        height: 44
        enabled: file.isEditable
        focusPolicy: Qt.NoFocus
        Accessible.ignored: true
        onClicked: root.edited()

        background: Rectangle {
            radius: 10
            color: Theme.alpha(root.tint, 26)
        }
        contentItem: Item {
            AppIcon {
                anchors.centerIn: parent
                visible: !file.isPicture
                icon: root.isVoice ? "mic_rounded" : file.kindIcon
                size: 22
                color: root.tint
            }
            Loader {
                anchors.fill: parent
                active: file.isPicture
                sourceComponent: Thumbnail {
                    radius: 10
                    bytes: root.attached.bytes
                }
            }
            Rectangle {
                anchors.fill: parent
                visible: file.isUploading
                radius: 10
                color: "#8C000000"

                ProgressRing {
                    anchors.centerIn: parent
                    width: 24
                    height: 24
                    stroke: 2.5
                    value: file.progress
                    color: "white"
                    trackColor: "#4DFFFFFF"
                }
            }
        }
    }
    Column {
        anchors {
            left: picture.right
            leftMargin: 12
            right: actions.left
            rightMargin: 4
            verticalCenter: parent.verticalCenter
        }
        spacing: 2

        Label {
            width: parent.width
            text: root.isVoice ? App.text("پیام صوتی", "Voice message") : App.leftToRight(file.name)
            font: Theme.font(13, 700)
            elide: Text.ElideMiddle
        }
        Label {
            readonly property string share: file.progress
                ? " " + App.digits(Math.round(100 * file.progress)) + App.text("٪", "%") : ""

            objectName: "attachment-status"
            width: parent.width
            text: file.isUploading ? App.text("در حال بارگذاری", "Uploading") + share
                : file.hasFailed ? file.status
                : file.size + App.text("، آماده ارسال", ", ready to send")
            font: Theme.font(11.5, 600)
            color: file.isUploading ? ChatTokens.accent : file.hasFailed ? ChatTokens.danger
                : Theme.readable(ChatTokens.success)
            elide: Text.ElideRight
        }
    }
    Row {
        id: actions
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }

        ComposerButton {
            objectName: "attachment-retry"
            visible: file.hasFailed
            icon.name: "refresh"
            text: App.text("تلاش مجدد", "Try again")
            onClicked: root.retried()
        }
        ComposerButton {
            objectName: "attachment-edit"
            visible: file.isEditable
            icon.name: "edit"
            icon.color: ChatTokens.accent
            text: App.text("ویرایش تصویر", "Edit image")
            onClicked: root.edited()
        }
        ComposerButton {
            objectName: "attachment-remove"
            icon.name: "close"
            text: App.text("حذف", "Remove")
            onClicked: root.removed()
        }
    }
}
