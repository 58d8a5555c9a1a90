import QtQuick
import Palindorvex.Core
import Palindorvex.Home

// A drawing in which a post appears and is liked.
Item {
    id: root

    property real t

    readonly property real entry: Beat.at(t, 0.02, 0.22, Easing.OutBack)
    readonly property real liked: Beat.at(t, 0.38, 0.6, Easing.OutElastic)

    StoryRing {
        anchors { left: parent.left; leftMargin: 12 }
        y: 12
        turn: root.t
    }
    Rectangle {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 16 }
        height: picture.height + 26
        radius: 9
        opacity: Math.min(1, root.entry) * (1 - Beat.at(root.t, 0.9, 1))
        scale: 0.7 + 0.3 * root.entry

        GradientBox {
            id: picture
            x: 5
            y: 5
            width: parent.width - 10
            height: 62
            radius: 6
            from: "#FED7AA"
            to: "#FBCFE8"

            AppIcon {
                anchors.centerIn: parent
                icon: "favorite_rounded"
                size: 30
                color: "white"
                scale: root.liked
                opacity: 1 - Beat.at(root.t, 0.7, 0.82)
            }
        }
        AppIcon {
            id: heart
            anchors { left: parent.left; leftMargin: 5; bottom: parent.bottom; bottomMargin: 4 }
            icon: root.liked > 0.1 ? "favorite_rounded" : "favorite_border_rounded"
            size: 12
            color: "#DD2A7B"
        }
        SceneLine {
            anchors { left: heart.right; leftMargin: 4; verticalCenter: heart.verticalCenter }
            width: 34
            color: "#B394A3B8"
        }
    }
}
