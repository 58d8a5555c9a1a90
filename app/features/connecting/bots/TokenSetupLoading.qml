import QtQuick
import Palindorvex.Core
import Palindorvex.Connecting

// The skeleton that stands in the place of a TokenSetup while the messenger's detail loads.
Item {
    id: root

    required property string messenger

    readonly property int steps: guide.length
    readonly property bool isWide: width >= (height < 450 ? 640 : 860)
    readonly property real side: Math.max(Theme.gutter(Window.width), (width - (isWide ? 980 : 560)) / 2)
    // The room that the drawn phone will take.
    readonly property real room: isWide ? Math.max(264, 0.76 * (height - 306) + 44) : width - 2 * side - 44
    readonly property real phoneWidth: Math.min(340, room)

    clip: true
    Accessible.role: Accessible.StaticText
    Accessible.name: App.text("در حال بررسی اتصال", "Checking connection")

    TokenGuide {
        id: guide
        messenger: root.messenger
    }
    Skeleton {
        x: root.side
        width: parent.width - 2 * x

        Row {
            id: strip
            y: 20
            width: parent.width
            spacing: 8

            Repeater {
                model: root.steps

                Column {
                    width: (strip.width - (root.steps - 1) * strip.spacing) / root.steps
                    spacing: 8

                    SkeletonBox { width: parent.width; height: 5 }
                    SkeletonBox { anchors.left: parent.left; width: 0.6 * parent.width; height: 12 }
                }
            }
        }
        SkeletonBox {
            id: title
            anchors { left: parent.left; top: strip.bottom; topMargin: 26 }
            width: 220
            height: 20
        }
        SkeletonBox {
            id: phone
            anchors { right: parent.right; top: title.bottom; topMargin: 22 }
            anchors.rightMargin: root.isWide ? 0 : (parent.width - width) / 2
            width: root.phoneWidth
            height: width * 340 / 260
            radius: 18
        }
        Column {
            anchors { left: parent.left; top: root.isWide ? title.bottom : phone.bottom; topMargin: 26 }
            width: parent.width - (root.isWide ? phone.width + 36 : 0)
            spacing: 22

            Repeater {
                model: 4

                Item {
                    required property int index

                    width: parent.width
                    height: 24

                    SkeletonBox { id: dot; anchors.left: parent.left; width: 24; height: 24; circle: true }
                    SkeletonBox {
                        anchors { left: dot.right; leftMargin: 12; verticalCenter: parent.verticalCenter }
                        width: Math.min(parent.width - 36, index % 2 ? 220 : 300)
                        height: 12
                    }
                }
            }
        }
    }
    Rectangle {
        anchors { bottom: parent.bottom; bottomMargin: PageInsets.bottom }
        width: parent.width
        height: 75
        color: Theme.surface

        Divider {
            width: parent.width
        }
        Skeleton {
            x: root.side
            y: 12
            width: parent.width - 2 * x

            SkeletonBox {
                anchors.left: parent.left
                width: 0.6 * (parent.width - 10)
                height: 50
                radius: 12
            }
            SkeletonBox {
                anchors.right: parent.right
                width: 0.4 * (parent.width - 10)
                height: 50
                radius: 12
            }
        }
    }
}
