import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// A line in a bubble that says what has become of the message, such as "Cancelled for Telegram".
T.AbstractButton {
    id: root

    required property bubbleBanner banner
    // Whether the banner stands at the top of the bubble, and whether the bubble's corner there is tight.
    property bool isHead
    property bool isTopTight

    readonly property color tone: Look.tones[banner.tone]

    implicitWidth: Math.ceil(measured.advanceWidth) + 1 + 14 + 6 + 24 + (more.visible ? 20 : 0)
    implicitHeight: words.height + 12
    enabled: banner.detail
    Accessible.name: banner.text
    Accessible.role: enabled ? Accessible.Button : Accessible.StaticText

    background: Item {
        Rectangle {
            anchors.fill: parent
            visible: !root.isHead
            color: Theme.alpha(root.tone, 22)
        }
        BubbleGround {
            anchors.fill: parent
            visible: root.isHead
            color: Theme.alpha(root.tone, 22)
            line: "transparent"
            isHead: true
            isTopTight: root.isTopTight
            isMirrored: root.LayoutMirroring.enabled
        }

        Ink {
            anchors.fill: parent
            control: root
            color: root.tone
            ringDistance: -2
        }
    }
    contentItem: Item {
        AppIcon {
            id: sign
            anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
            icon: root.banner.icon
            size: 14
            color: root.tone
        }
        Label {
            id: words
            anchors {
                left: sign.right
                leftMargin: 6
                right: parent.right
                rightMargin: more.visible ? 32 : 12
                verticalCenter: parent.verticalCenter
            }
            text: root.banner.text
            font: Theme.font(11.5, 700)
            color: Theme.readable(root.tone)
            wrapMode: Text.Wrap
            Accessible.ignored: true

            // Measures the words apart from their Label, whose implicitWidth
            // changes while it is narrower than a word.
            TextMetrics {
                id: measured
                font: words.font
                text: words.text
            }
        }
        AppIcon {
            id: more
            anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
            visible: root.Shown.enabled
            icon: "info_outline_rounded"
            size: 14
            color: root.tone
        }
    }
}
