import QtQuick
import Palindorvex.Core

// Cuts its content to round corners. It costs a texture: a picture alone is better off as a RoundImage.
Item {
    id: root

    property real radius

    layer.enabled: true
    layer.effect: RoundCut {
        radius: root.radius
    }
}
