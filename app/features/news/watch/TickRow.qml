import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A check box with an explanation below its text. Whoever uses it keeps the value.
CheckBox {
    id: root

    required value
    property string explanation

    verticalPadding: 6
    spacing: 12
    font: Theme.font(14)
    Accessible.description: explanation

    contentItem: Item {
        implicitHeight: texts.height

        Column {
            id: texts
            anchors {
                left: parent.left
                leftMargin: root.indicator.width + root.spacing
                right: parent.right
                verticalCenter: parent.verticalCenter
            }
            spacing: 2

            Label {
                width: parent.width
                text: root.text
                font: root.font
                color: Theme.alpha(Theme.onSurface, root.Shown.enabled ? 255 : 150)
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
            Label {
                width: parent.width
                visible: text
                text: root.explanation
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
        }
    }
}
