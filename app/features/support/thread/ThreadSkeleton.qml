import QtQuick
import Palindorvex.Core

LoadingSkeleton {
    id: root

    required property real side

    Column {
        x: root.side
        width: parent.width - 2 * x
        topPadding: 8
        spacing: 14

        SkeletonBox { anchors.left: parent.left; width: 220; height: 16 }
        SkeletonBox { anchors.left: parent.left; width: 260; height: 10 }
        SkeletonBox { anchors.left: parent.left; width: 260; height: 60; radius: 18 }
        SkeletonBox { anchors.right: parent.right; width: 220; height: 44; radius: 18 }
        SkeletonBox { anchors.left: parent.left; width: 180; height: 44; radius: 18 }
    }
}
