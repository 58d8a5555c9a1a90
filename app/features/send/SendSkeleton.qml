import QtQuick
import Palindorvex.Core

// The form's outline while the chats load.
LoadingSkeleton {
    id: root

    readonly property bool isWide: width >= 1000
    readonly property real side: isWide ? 24 : Theme.gutter(Window.width)

    clip: true

    PageFrame {
        anchors.fill: parent
        inset: 24

        SkeletonBox {
            id: title
            anchors { left: parent.left; leftMargin: root.side }
            y: 26
            width: 170
            height: 26
        }
        Column {
            id: start
            anchors { left: parent.left; leftMargin: root.side }
            y: title.y + title.height + 26
            width: parent.width - 2 * root.side - (root.isWide ? 416 : 0)
            spacing: 16

            Block {
                headingWidth: 60
                SkeletonBox { height: 190; radius: 12 }
                SkeletonBox { anchors.left: parent.left; width: 140; height: 40; radius: 12 }
            }
            ChatRows {
                visible: !root.isWide
                count: 4
            }
            Block {
                headingWidth: 70
                SkeletonBox { height: 40; radius: 12 }
            }
            PanelBlock {
                visible: root.isWide
            }
        }
        ChatRows {
            anchors { right: parent.right; rightMargin: root.side }
            visible: root.isWide
            y: start.y
            width: 400
            count: 12
        }
        PanelBlock {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 12; bottomMargin: 12 + PageInsets.bottom }
            // A low window has the panel at the end of the form, out of sight.
            visible: !root.isWide && root.height >= 440
        }
    }

    component Block: Card {
        property alias headingWidth: heading.width
        default property alias boxes: column.data

        width: parent.width

        Column {
            id: column
            width: parent.width
            spacing: 12

            Row {
                anchors.left: parent.left
                spacing: 10
                SkeletonBox { width: 24; height: 24; circle: true }
                SkeletonBox {
                    id: heading
                    anchors.verticalCenter: parent.verticalCenter
                    height: 14
                }
            }
        }
    }
    component ChatRows: Block {
        id: rows

        required property int count

        headingWidth: 80

        Repeater {
            model: rows.count

            Row {
                anchors.left: parent.left
                spacing: 12
                SkeletonBox { anchors.verticalCenter: parent.verticalCenter; width: 22; height: 22; radius: 6 }
                SkeletonBox { width: 36; height: 36; radius: 10 }
                Column {
                    anchors.verticalCenter: parent.verticalCenter
                    spacing: 6
                    SkeletonBox { anchors.left: parent.left; width: 110; height: 12 }
                    SkeletonBox { anchors.left: parent.left; width: 64; height: 10 }
                }
            }
        }
    }
    component PanelBlock: Card {
        width: parent.width

        Column {
            width: parent.width
            spacing: 12
            SkeletonBox { anchors.left: parent.left; width: 150; height: 14 }
            SkeletonBox { height: 48; radius: 12 }
        }
    }
}
