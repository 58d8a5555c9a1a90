import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Support

// A message of the conversation. The user's stand at the reading start, those of the support staff at
// the end.
Item {
    id: root

    required property TicketThread thread
    required property ticketMessage row

    readonly property bool isOwn: row.isFromUser
    readonly property color ink: isOwn ? Theme.onPrimary : Theme.onSurface
    readonly property real room: Math.min(0.8 * Window.width, width)

    implicitHeight: column.height

    Column {
        id: column
        width: parent.width

        Item {
            width: parent.width
            height: 44
            visible: root.row.day

            Rectangle {
                anchors.horizontalCenter: parent.horizontalCenter
                y: 14
                width: day.implicitWidth + 20
                height: 24
                radius: 12
                color: Theme.alpha(Theme.onSurface, 16)

                Label {
                    id: day
                    anchors.centerIn: parent
                    text: root.row.day
                    font: Theme.font(11, 700)
                    color: Theme.onSurfaceVariant
                }
            }
        }
        Item {
            width: 1
            height: root.row.gap
        }
        Row {
            anchors { left: parent.left; leftMargin: root.isOwn ? 0 : parent.width - width }
            visible: root.row.sender
            bottomPadding: 6
            spacing: 6

            Rectangle {
                anchors.verticalCenter: parent.verticalCenter
                visible: !root.isOwn
                width: 22
                height: 22
                radius: 11
                color: Theme.alpha(Theme.primary, 28)

                AppIcon {
                    anchors.centerIn: parent
                    icon: "support_agent_rounded"
                    size: 14
                    color: Theme.primary
                }
            }
            Label {
                anchors.verticalCenter: parent.verticalCenter
                text: root.row.sender
                font: Theme.font(12, 700)
                color: Theme.onSurfaceVariant
            }
        }
        Item {
            id: bubble
            anchors { left: parent.left; leftMargin: root.isOwn ? 0 : parent.width - width }
            width: content.width + 28
            height: content.height + 20

            Ground {
                anchors.fill: parent
                color: root.isOwn ? Theme.primary : Theme.outline
                radius: 18
            }
            Ground {
                anchors { fill: parent; margins: 1 }
                visible: !root.isOwn
                color: Theme.surfaceContainerHighest
                radius: 17
            }
            Column {
                id: content
                x: 14
                y: 10
                // The bubble has room for two files side by side if the window is wide enough.
                width: Math.min(root.room - 28, Math.max(words.implicitWidth, 190 * Math.min(2, files.count)))
                spacing: 8

                LinkedText {
                    id: words
                    objectName: "message:" + root.row.time
                    width: parent.width
                    html: root.row.html
                    spoken: root.row.spoken
                    color: root.ink
                    linkColor: root.isOwn ? root.ink : Theme.primary
                    selectionColor: Theme.alpha(root.isOwn ? Theme.onPrimary : Theme.primary, 80)
                }
                Flow {
                    id: files

                    readonly property int count: root.row.files.length

                    width: parent.width
                    visible: count > 0
                    spacing: 6

                    Repeater {
                        model: root.row.files

                        AttachmentChip {
                            required property attachmentRow modelData

                            file: modelData
                            tint: root.isOwn ? root.ink : Theme.primary
                            ink: root.ink
                            busy: root.thread.busy.includes("file:" + modelData.id)
                            onClicked: root.thread.openFile(modelData.id)
                        }
                    }
                }
            }
        }
        Label {
            anchors { left: parent.left; leftMargin: root.isOwn ? 0 : parent.width - width }
            topPadding: 4
            text: root.row.time
            font: Theme.font(11)
            color: Theme.onSurfaceVariant
            Accessible.ignored: true
        }
    }

    // The ground of the bubble. It is round except for the lower corner on the sender's side.
    component Ground: Item {
        id: ground

        property color color
        property real radius

        Rectangle {
            anchors.fill: parent
            radius: ground.radius
            color: ground.color
        }
        Rectangle {
            anchors { bottom: parent.bottom; left: parent.left; leftMargin: root.isOwn ? 0 : parent.width - width }
            width: 24
            height: 24
            radius: ground.radius - 14
            color: ground.color
        }
    }
}
