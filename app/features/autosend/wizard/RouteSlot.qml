import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// One part of RoutePreview, such as the source. It shows a hint until something is chosen.
Rectangle {
    id: root

    required property string icon
    required property string placeholder
    required property bool isFilled
    default property Component content

    // How far the slot's movement has come, from 0 to 1, after the slot was filled or emptied.
    property real arrival: 1

    width: parent?.width ?? 0
    implicitHeight: place.height + 24
    radius: 12
    color: isFilled ? Theme.alpha(Theme.primaryContainer, Theme.dark ? 90 : 150) : Theme.surface
    border.width: 1
    border.color: isFilled ? Theme.alpha(Theme.primary, 70) : Theme.outline
    scale: 0.94 + 0.06 * arrival
    opacity: Math.min(1, Math.max(0, arrival))
    onIsFilledChanged: change.restart()

    SoftAnimation {
        id: change
        target: root
        property: "arrival"
        from: 0
        to: 1
        overshoots: true
        duration: Theme.duration(400)
    }
    Loader {
        id: place
        x: 12
        y: 12
        width: parent.width - 24
        sourceComponent: root.isFilled ? root.content : hint
    }
    Component {
        id: hint

        Item {
            implicitHeight: Math.max(20, words.height)

            AppIcon {
                id: sign
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: root.icon
                size: 16
                color: Theme.alpha(Theme.onSurfaceVariant, 150)
            }
            Label {
                id: words
                anchors { left: sign.right; leftMargin: 8; right: parent.right; verticalCenter: parent.verticalCenter }
                text: root.placeholder
                font: Theme.font(13)
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
        }
    }
}
