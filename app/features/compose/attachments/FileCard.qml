import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Compose

// The single file that goes with the message.
Rectangle {
    id: root

    property alias attached: file.file

    readonly property color tint: file.isUploading ? Theme.primary : file.hasFailed ? Theme.error : Theme.success

    signal removed
    signal retried
    signal edited

    implicitHeight: 80
    radius: 12
    color: Theme.surfaceContainerHigh
    border.color: file.hasFailed ? Theme.error : Theme.outline

    AttachedFile {
        id: file
    }
    T.AbstractButton {
        id: picture
        objectName: "attachment-picture"
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        width: 56
        height: 56
        enabled: file.isEditable
        Accessible.name: App.text("ویرایش تصویر", "Edit image")
        onClicked: root.edited()

        background: Rectangle {
            radius: 10
            color: Theme.alpha(Theme.onSurface, 14)
        }
        contentItem: Item {
            AppIcon {
                anchors.centerIn: parent
                visible: !file.isPicture
                icon: file.icon
                size: 24
                color: Theme.onSurfaceVariant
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
                    width: 26
                    height: 26
                    stroke: 3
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
            rightMargin: 8
            verticalCenter: parent.verticalCenter
        }
        spacing: 2

        // The name of a file runs from left to right, but stands at the reading start.
        Label {
            width: parent.width
            text: App.leftToRight(file.name)
            font: Theme.font(14, 600)
            elide: Text.ElideMiddle
        }
        Label {
            objectName: "attachment-status"
            width: parent.width
            text: file.status
            font: Theme.font(12, 600)
            color: Theme.readable(root.tint)
            elide: Text.ElideRight
        }
        ProgressBar {
            width: parent.width
            visible: file.isUploading
            topPadding: 4
            value: file.progress
            indeterminate: !file.progress
        }
    }
    Row {
        id: actions
        anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }

        ToolButton {
            objectName: "attachment-retry"
            visible: file.hasFailed
            icon.name: "refresh"
            icon.width: 20
            text: App.text("تلاش مجدد", "Try again")
            onClicked: root.retried()
        }
        ToolButton {
            objectName: "attachment-edit"
            visible: file.isEditable
            icon.name: "edit"
            icon.width: 20
            text: App.text("ویرایش تصویر", "Edit image")
            onClicked: root.edited()
        }
        ToolButton {
            objectName: "attachment-remove"
            icon.name: "close"
            icon.width: 20
            text: App.text("حذف", "Remove")
            onClicked: root.removed()
        }
    }
}
