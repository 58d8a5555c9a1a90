import QtQuick
import Palindorvex.Core

LoadingSkeleton {
    id: root

    implicitHeight: card.height

    Card {
        id: card
        width: parent.width
        padding: 24

        Column {
            width: parent.width
            spacing: 24

            SkeletonBox {
                anchors.horizontalCenter: parent.horizontalCenter
                width: 96
                height: 96
                circle: true
            }
            Repeater {
                model: 4

                SkeletonBox { width: parent.width; height: 52; radius: 12 }
            }
        }
    }
}
