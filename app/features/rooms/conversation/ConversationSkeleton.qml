import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A conversation that is still being loaded.
Skeleton {
    id: root

    Column {
        anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter; bottomMargin: 16 }
        width: Math.min(parent.width, 900) - 36
        spacing: 16

        Repeater {
            model: [{ share: 0.7, height: 86 }, { share: 0.5, height: 58 }, { share: 0.78, height: 86 },
                    { share: 0.45, height: 58 }, { share: 0.62, height: 58 }]

            delegate: SkeletonBox {
                required property var modelData
                anchors.left: parent.left
                width: Math.min(620, modelData.share * parent.width)
                height: modelData.height
                radius: 18
            }
        }
    }
}
