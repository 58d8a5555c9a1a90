import QtQuick
import Palindorvex.Core

Card {
    id: root

    // The width of the placeholder at the end of the row.
    property real ending: 56

    implicitWidth: 230
    implicitHeight: 66
    padding: 12

    SkeletonBox { id: logo; anchors.left: parent.left; width: 40; height: 40; radius: 12 }
    SkeletonBox { anchors { left: logo.right; leftMargin: 12 } y: 4; width: 100; height: 14 }
    SkeletonBox { anchors { left: logo.right; leftMargin: 12 } y: 25; width: 130; height: 11 }
    SkeletonBox { anchors.right: parent.right; y: 8; width: root.ending; height: 24; radius: 12 }
}
