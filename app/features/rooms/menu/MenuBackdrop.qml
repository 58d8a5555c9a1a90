import QtQuick
import Qt5Compat.GraphicalEffects
import Palindorvex.Core
import Palindorvex.Rooms

// The page behind a message's menu, blurred and dark, and in front of it the message's bubble. Both are still
// pictures, so that nothing moves here while the page goes on.
Item {
    id: root

    required property MessageBubble bubble
    // The height at which the bubble stands on the page, and the place of the bubble while the menu is open.
    required property real start
    required property rect place
    // How far the bubble has moved from `start` to `place`, from 0 to 1.
    required property real way

    Behavior on opacity { NumberAnimation { duration: Theme.duration(180) } }

    Rectangle {
        anchors.fill: parent
        color: Theme.surface
    }
    FastBlur {
        anchors.fill: parent
        radius: 32
        source: ShaderEffectSource {
            sourceItem: MessageMenus.pageUnder(root.bubble)
            textureSize: Qt.size(root.width / 2, root.height / 2)
            live: false
        }
    }
    Rectangle {
        anchors.fill: parent
        color: Theme.alpha("black", 95)
    }
    Item {
        x: Math.round(root.place.x)
        y: Math.round(root.start + (root.place.y - root.start) * root.way)
        width: root.place.width
        height: root.place.height
        clip: true

        // An opaque background for the bubble, whose own one is half transparent: the page behind it is dark now.
        BubbleGround {
            width: parent.width
            height: root.bubble?.height ?? 0
            visible: !root.bubble?.isBare
            color: Theme.surface
            isTopTight: !root.bubble?.row.joinsPrevious
            isBottomTight: root.bubble?.row.endsGroup ?? false
            isMirrored: root.LayoutMirroring.enabled
        }
        ShaderEffectSource {
            anchors.fill: parent
            sourceItem: root.bubble
            sourceRect: Qt.rect(0, 0, width, height)
            // The picture follows the bubble for a moment, while its pressed look fades.
            live: light.running

            Timer {
                id: light
                running: true
                interval: 300
            }
        }
    }
}
