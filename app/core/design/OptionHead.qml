import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The icon of an option, its name, and what it does.
Item {
    id: root

    property string icon
    property string title
    property string explanation
    // Whether a screen reader leaves the texts out, since a control around them says them already.
    property bool isSilent

    implicitHeight: Math.max(icon ? sign.height : 0, texts.height)

    IconTile {
        id: sign
        anchors { left: parent.left; top: parent.top }
        visible: root.icon
        size: 36
        iconSize: 18
        icon: root.icon
    }
    Column {
        id: texts
        anchors {
            left: root.icon ? sign.right : parent.left
            leftMargin: root.icon ? 12 : 0
            right: parent.right
            verticalCenter: parent.verticalCenter
        }
        spacing: 2

        Label {
            width: parent.width
            text: root.title
            font: Theme.font(14, root.icon ? 700 : 800)
            wrapMode: Text.Wrap
            Accessible.ignored: root.isSilent
        }
        Label {
            width: parent.width
            visible: text
            text: root.explanation
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            lineHeight: 1.25
            wrapMode: Text.Wrap
            Accessible.ignored: root.isSilent
        }
    }
}
