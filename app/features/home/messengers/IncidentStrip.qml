import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// A note about trouble that concerns all users and not only this one.
Item {
    id: root

    property string text

    // The colours of DashTone::Warning.
    readonly property toneColors look: FeedColors.tones[3]

    implicitHeight: strip.height + 8

    Rectangle {
        id: strip
        anchors { left: parent.left; right: parent.right; margins: 16 }
        height: words.height + 16
        radius: 12
        color: root.look.fill
        border.color: root.look.border

        AppIcon {
            id: cloud
            anchors { left: parent.left; leftMargin: 12 }
            y: 10
            icon: "cloudOff"
            size: 16
            color: root.look.ink
        }
        Label {
            id: words
            anchors { left: cloud.right; leftMargin: 8; right: parent.right; rightMargin: 12 }
            y: 8
            text: root.text
            font: Theme.font(12, 600)
            color: root.look.ink
            wrapMode: Text.Wrap
        }
    }
}
