import QtQuick
import Qt5Compat.GraphicalEffects

// Cuts its content, such as a picture, to round corners. It costs two textures: nothing for a whole page.
Item {
    id: root

    property real radius

    layer.enabled: true
    layer.effect: OpacityMask {
        maskSource: Item {
            width: root.width
            height: root.height

            Rectangle {
                anchors.fill: parent
                radius: root.radius
            }
        }
    }
}
