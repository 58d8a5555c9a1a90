import QtQuick
import Palindorvex.Core
import Palindorvex.Autosend

// The outline of a messenger's rules.
Skeleton {
    id: root

    readonly property bool isWide: width >= 880

    implicitHeight: column.height
    Accessible.role: Accessible.StaticText
    Accessible.name: App.text("در حال بارگذاری…", "Loading…")

    Column {
        id: column
        width: parent.width
        spacing: 16

        AutosendCard {
            width: parent.width
            SkeletonWords { tile: 52; lines: [170, 230, 120] }
        }
        Item {
            width: parent.width
            height: root.isWide ? Math.max(main.height, side.height) : main.height + 16 + side.height

            Column {
                id: main
                anchors.left: parent.left
                width: root.isWide ? 0.6 * (parent.width - 16) : parent.width
                spacing: 12

                SkeletonBox { anchors.left: parent.left; width: 90; height: 18 }
                Repeater {
                    model: 3

                    AutosendCard {
                        width: parent?.width ?? 0
                        SkeletonWords { lines: [130, 210, 260]; endWidth: 44 }
                    }
                }
            }
            Column {
                id: side
                anchors.right: parent.right
                y: root.isWide ? 0 : main.height + 16
                width: root.isWide ? 0.4 * (parent.width - 16) : parent.width
                spacing: 16

                AutosendCard {
                    width: parent.width
                    SkeletonWords { tile: 36; lines: [110, 190, 160] }
                }
                AutosendCard {
                    width: parent.width
                    SkeletonWords { tile: 36; lines: [120, 200, 180, 150] }
                }
            }
        }
    }
}
