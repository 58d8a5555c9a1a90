import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// A chat from which posts come. It lights up when the drawn post leaves it.
Rectangle {
    id: root

    required property autosendFlowSource row
    property bool isCompact
    property bool isMoving
    // How strongly the chat is lit while the drawn post leaves it, from 0 to 1.
    property real pulse

    readonly property real space: isCompact ? 7 : 12

    implicitHeight: Math.max(face.height, texts.height) + 2 * space
    radius: isCompact ? 12 : 16
    opacity: row.isIdle ? 0.8 : 1
    color: row.isIdle ? Theme.surfaceContainerHigh : Theme.alpha(Theme.primaryContainer, (isCompact ? 130 : 170) + 85 * pulse)
    border.width: 1.2
    border.color: row.isIdle ? Theme.alpha(Theme.error, 70) : Theme.alpha(Theme.primary, 50 + 143 * pulse)
    Accessible.role: Accessible.StaticText
    Accessible.name: row.face.title + "، " + row.subtitle

    SoftShadow {
        anchors.fill: parent
        z: -1
        visible: root.pulse > 0
        blur: 18
        offset: 5
        color: Theme.primary
        opacity: 0.18 * root.pulse
    }
    ChatFace {
        id: face
        anchors { left: parent.left; leftMargin: root.isCompact ? 15 : 12; verticalCenter: parent.verticalCenter }
        face: root.row.face
        size: root.isCompact ? 36 : 42
        dimmed: root.row.isIdle
    }
    Column {
        id: texts
        anchors { left: face.right; leftMargin: 12; right: badge.left; rightMargin: 8; verticalCenter: parent.verticalCenter }

        Label {
            width: parent.width
            text: root.row.face.title
            font: Theme.font(root.isCompact ? 14 : 15, 900)
            color: root.row.isIdle ? Theme.onSurfaceVariant : Theme.onSurface
            wrapMode: Text.Wrap
            maximumLineCount: 2
            elide: Text.ElideRight
            Accessible.ignored: true
        }
        Label {
            width: parent.width
            text: root.row.subtitle
            font: Theme.font(11, root.row.isIdle ? 700 : 500)
            color: root.row.isIdle ? Theme.error : Theme.onSurfaceVariant
            elide: Text.ElideRight
            Accessible.ignored: true
        }
    }
    Rectangle {
        id: badge

        readonly property color ink: root.pulse > 0.5 ? Theme.onPrimary : root.isMoving ? Theme.primary : Theme.onSurfaceVariant

        anchors {
            right: parent.right
            rightMargin: 12
            verticalCenter: parent.verticalCenter
            verticalCenterOffset: 3 * root.pulse
        }
        width: visible ? words.width + 16 : 0
        height: 24
        visible: !root.row.isIdle
        radius: 12
        color: Qt.tint(Theme.primaryContainer, Theme.alpha(Theme.primary, 255 * root.pulse))
        opacity: root.isCompact ? root.pulse : 1

        Row {
            id: words
            anchors.centerIn: parent
            spacing: 4

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "send"
                size: 12
                color: badge.ink
            }
            Label {
                anchors.verticalCenter: parent.verticalCenter
                // On a narrow card, the chat's name needs this room.
                visible: !root.isCompact || root.width >= 320
                text: App.text("پست تازه", "New post")
                font: Theme.font(11, 800)
                color: badge.ink
                Accessible.ignored: true
            }
        }
    }
}
