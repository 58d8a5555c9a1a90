import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// The beginning of a room's newest message, with the icon of its type.
Item {
    id: root

    required property roomRow row
    property int lines: 1

    implicitHeight: words.height

    AppIcon {
        id: sign
        anchors.left: parent.left
        y: Math.round((words.height / Math.max(1, words.lineCount) - height) / 2)
        visible: root.row.icon
        icon: root.row.icon
        size: 15
        color: Theme.onSurfaceVariant
    }
    Label {
        id: words
        anchors { left: parent.left; leftMargin: sign.visible ? 20 : 0; right: parent.right }
        text: root.row.preview || App.text("هنوز پیامی نفرستادی", "No messages yet")
        isWritten: true
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        wrapMode: root.lines > 1 ? Text.Wrap : Text.NoWrap
        maximumLineCount: root.lines
        elide: Text.ElideRight
    }
}
