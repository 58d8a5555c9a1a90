import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// Three grey panels, which stand in the place of those that are still loading.
Skeleton {
    id: root

    implicitHeight: column.height
    Accessible.role: Accessible.StaticText
    Accessible.name: App.text("در حال بارگذاری", "Loading your workspace")

    Column {
        id: column
        width: parent.width
        spacing: 16

        Repeater {
            model: 3

            PlatformSurface {
                width: root.width
                padding: 22

                Column {
                    width: parent.width
                    spacing: 12

                    SkeletonBox { anchors.left: parent.left; width: 42; height: 42 }
                    SkeletonBox { anchors.left: parent.left; width: 120; height: 15 }
                    SkeletonBox { height: 12 }
                }
            }
        }
    }
}
