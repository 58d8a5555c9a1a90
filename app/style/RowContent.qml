import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// The icon and the text at the start of a row.
Item {
    id: root

    required property T.AbstractButton control
    // The room for what the row shows beside icon and text, such as a check mark.
    property real startSpace
    property real endSpace
    property color color: Theme.alpha(Theme.onSurface, control.Shown.enabled ? 255 : 97)

    readonly property real iconSpace: control.icon.name ? control.icon.width + control.spacing : 0

    implicitWidth: startSpace + iconSpace + label.implicitWidth + endSpace
    implicitHeight: label.implicitHeight

    Loader {
        anchors { left: parent.left; leftMargin: root.startSpace; verticalCenter: parent.verticalCenter }
        active: root.control.icon.name
        sourceComponent: AppIcon {
            icon: root.control.icon.name
            size: root.control.icon.width
            color: root.control.icon.color
        }
    }
    ReadingText {
        id: label
        anchors {
            left: parent.left
            leftMargin: root.startSpace + root.iconSpace
            right: parent.right
            rightMargin: root.endSpace
            verticalCenter: parent.verticalCenter
        }
        text: root.control.text
        textFormat: Text.PlainText
        font: root.control.font
        color: root.color
        horizontalAlignment: Text.AlignLeft
        elide: Text.ElideRight
    }
}
