import QtQuick
import Palindorvex.Core

// The picture of a chat with the sign of its messenger; without a picture, the messenger's logo alone.
Item {
    id: root

    property string platform
    property string picture
    // The kind of the chat: "channel", "group", "publication", or anything else for a person's chat.
    property string type
    property real size: 40
    property bool dimmed

    readonly property var icons: ({
        publication: "photo_library_rounded",
        channel: "campaign_rounded",
        group: "groups_rounded"
    })

    implicitWidth: size
    implicitHeight: size

    Rectangle {
        anchors.fill: parent
        visible: !root.picture
        radius: 0.3 * root.size
        color: Theme.surface
        border.color: Theme.outline

        AppIcon {
            anchors.centerIn: parent
            icon: Messengers.icon(root.platform)
            size: 0.6 * root.size
            opacity: root.dimmed ? 0.45 : 1
        }
    }
    Item {
        anchors.fill: parent
        visible: root.picture
        opacity: root.dimmed ? 0.45 : 1

        Rectangle {
            anchors.fill: parent
            visible: face.status !== Image.Ready
            radius: 0.3 * root.size
            color: Theme.primaryContainer

            AppIcon {
                anchors.centerIn: parent
                icon: root.icons[root.type] ?? "person_rounded"
                size: 0.45 * root.size
                color: Theme.primary
            }
        }
        RoundImage {
            id: face
            anchors.fill: parent
            radius: 0.3 * root.size
            source: root.picture ? Pictures.stored(root.picture) : ""
        }
        Rectangle {
            anchors { right: parent.right; bottom: parent.bottom; margins: -3 }
            width: Math.round(0.46 * root.size)
            height: width
            radius: width / 2
            color: Theme.surface

            AppIcon {
                anchors.centerIn: parent
                icon: Messengers.icon(root.platform)
                size: 0.72 * parent.width - 3
            }
        }
    }
}
