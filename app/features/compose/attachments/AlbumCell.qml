import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Compose

// A file of an album as a tile: its picture, how its upload goes, and the buttons that edit and remove it.
T.AbstractButton {
    id: root

    required property albumTile row
    required property int index
    // Whether files that are uploaded have a check mark.
    property bool showsReady: true

    signal removed
    signal edited

    objectName: "album-" + index
    Accessible.name: row.name
    onClicked: if (row.isEditable) edited()

    background: Rectangle {
        radius: 10
        color: Theme.alpha(Theme.primary, 20)

        Loader {
            anchors.centerIn: parent
            active: !root.row.isPicture
            sourceComponent: AppIcon {
                icon: "file"
                size: 28
                color: Theme.primary
            }
        }
        Loader {
            anchors.fill: parent
            active: root.row.isPicture
            sourceComponent: Thumbnail {
                radius: 10
                bytes: root.row.picture
            }
        }
        Rectangle {
            anchors.fill: parent
            visible: root.row.isUploading || root.row.hasFailed
            radius: 10
            color: root.row.isUploading ? "#8C000000" : "#A6DC2626"
        }
        ProgressRing {
            anchors.centerIn: parent
            width: 26
            height: 26
            visible: root.row.isUploading
            stroke: 3
            spinning: visible
            color: "white"
        }
        AppIcon {
            anchors.centerIn: parent
            visible: root.row.hasFailed && !root.row.isUploading
            icon: "alert"
            size: 26
            color: "white"
        }
        // The check mark stays on the right in both reading directions, and the button that removes the file on
        // the left.
        Badge {
            LayoutMirroring.enabled: false
            visible: root.showsReady && !root.row.isUploading && !root.row.hasFailed
            anchors { right: parent.right; top: parent.top; margins: 6 }
            color: Theme.success
            icon: "check"
        }
        Badge {
            visible: !root.row.isUploading && !root.row.hasFailed && root.row.isEditable
            anchors { right: parent.right; bottom: parent.bottom; margins: 6 }
            color: "#99000000"
            icon: "edit"
        }
    }

    T.AbstractButton {
        id: remove
        objectName: "album-remove-" + root.index
        // Without check marks, this button stands at the reading start.
        LayoutMirroring.enabled: !root.showsReady && root.LayoutMirroring.enabled
        anchors { left: parent.left; top: parent.top; margins: 2 }
        width: 30
        height: 30
        Accessible.name: App.text("حذف", "Remove") + " " + root.row.name
        onClicked: root.removed()

        background: Item {
            Rectangle {
                anchors.centerIn: parent
                width: 22
                height: 22
                radius: 11
                color: remove.hovered ? "#D9000000" : "#99000000"
            }
            Ink {
                anchors { fill: parent; margins: 4 }
                control: remove
                color: "white"
                radius: 11
            }
        }
        AppIcon {
            anchors.centerIn: parent
            icon: "close"
            size: 14
            color: "white"
        }
    }

    component Badge: Rectangle {
        property alias icon: sign.icon

        visible: !root.row.isUploading && !root.row.hasFailed
        width: 20
        height: 20
        radius: 10

        AppIcon {
            id: sign
            anchors.centerIn: parent
            size: 12
            color: "white"
        }
    }
}
