import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// One word of a WordList. A press removes it, unless it is fixed.
T.AbstractButton {
    id: root

    property bool isFixed
    // Whether the program has just added the word for the user.
    property bool isSuggested
    // The colour of the chip; transparent for the usual ones.
    property color tint: "transparent"

    readonly property bool isTinted: tint.a > 0
    readonly property string remark: isFixed ? App.text("همیشه فعاله و حذف نمی‌شه", "Always on; can't be removed") : App.text("حذف «%1»", "Remove “%1”").arg(text)

    implicitWidth: Math.min(row.width + 20, parent?.width ?? 0)
    implicitHeight: 32
    focusPolicy: isFixed ? Qt.NoFocus : Qt.StrongFocus
    Accessible.name: isFixed ? text : remark
    Accessible.description: isFixed ? remark : ""
    T.ToolTip.text: remark
    T.ToolTip.visible: hovered && !down
    T.ToolTip.delay: 500

    background: Rectangle {
        radius: 10
        color: root.isFixed ? Theme.primaryContainer : root.isTinted ? Theme.alpha(root.tint, 20) : Theme.surfaceContainerHigh
        border.width: root.isFixed ? 0 : 1
        border.color: root.isTinted ? Theme.alpha(root.tint, 60) : Theme.outline

        Ink {
            anchors.fill: parent
            control: root.isFixed ? null : root
            color: Theme.primary
            radius: parent.radius
        }
    }
    contentItem: Item {
        Row {
            id: row
            anchors.centerIn: parent
            spacing: 6

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                visible: root.isFixed || root.isSuggested
                icon: root.isFixed ? "lock" : "sparkles"
                size: 14
                color: root.isTinted ? root.tint : Theme.primary
            }
            Label {
                anchors.verticalCenter: parent.verticalCenter
                width: Math.min(implicitWidth, 220)
                text: root.text
                font: Theme.font(13, 600)
                color: root.isFixed ? Theme.onPrimaryContainer : root.isTinted ? Theme.readable(root.tint) : Theme.onSurface
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                visible: !root.isFixed
                icon: "close"
                size: 14
                color: root.isTinted ? root.tint : Theme.onSurfaceVariant
            }
        }
    }
}
