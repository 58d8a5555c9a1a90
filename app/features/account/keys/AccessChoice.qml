import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// One of the two ways to say what a key may do.
RadioDelegate {
    id: root

    property string explanation

    implicitHeight: Math.max(48, texts.height + 24)
    Accessible.description: explanation

    contentItem: Item {
        Column {
            id: texts
            anchors {
                left: parent.left
                right: parent.right
                rightMargin: root.indicator.width + 12
                verticalCenter: parent.verticalCenter
            }
            spacing: 2

            Label {
                width: parent.width
                text: root.text
                font: Theme.font(14, root.checked ? 700 : 500)
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
            Label {
                width: parent.width
                visible: text
                text: root.explanation
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                lineHeight: 1.2
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
        }
    }
    background: Rectangle {
        radius: 12
        color: root.checked ? Theme.alpha(Theme.primary, 12) : "transparent"
        border.width: 1
        border.color: root.checked ? Theme.alpha(Theme.primary, 120) : Theme.outline

        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }
}
