import QtQuick
import Palindorvex.Core

// All that surrounds the text of a field: the label above it, the box with an icon, and the error or the help
// below it.
Item {
    id: root

    required property Item field
    property string label
    property string icon
    property string help
    property string error
    property bool active: field.activeFocus
    property real radius: 12

    readonly property bool mirrored: LayoutMirroring.enabled
    readonly property real above: label ? title.implicitHeight + 6 : 0
    readonly property real below: error || help ? note.height + 4 : 0
    readonly property real iconSpace: icon ? 20 + 10 : 0

    implicitWidth: 240

    ReadingText {
        id: title
        visible: root.label
        anchors { left: parent.left; right: parent.right; leftMargin: 2 }
        text: root.label
        textFormat: Text.PlainText
        font: Theme.font(12, 600)
        color: Theme.alpha(Theme.onSurface, root.field.Shown.enabled ? 150 : 97)
        horizontalAlignment: Text.AlignLeft
        elide: Text.ElideRight
    }
    Rectangle {
        anchors { fill: parent; topMargin: root.above; bottomMargin: root.below }
        radius: root.radius
        color: Theme.field
        opacity: root.field.Shown.enabled ? 1 : 0.6
        border.width: root.active ? 1.5 : 1
        border.color: root.error ? Theme.error : root.active ? Theme.focus : Theme.outline

        Loader {
            anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
            active: root.icon
            sourceComponent: AppIcon {
                icon: root.icon
                size: 20
                color: Theme.alpha(Theme.onSurface, root.active ? 180 : 110)
            }
        }
    }
    ReadingText {
        id: note
        visible: text
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; leftMargin: 4; rightMargin: 4 }
        text: root.error || root.help
        textFormat: Text.PlainText
        font: Theme.bodySmall
        color: root.error ? Theme.error : Theme.onSurfaceVariant
        horizontalAlignment: Text.AlignLeft
        wrapMode: Text.Wrap
    }
}
