import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// One message in a day of the calendar.
Rectangle {
    id: root

    required property var event
    property int lines: 1

    readonly property color tint: MessageColors.states[event.state]

    implicitHeight: label.height + 6
    radius: 5
    color: Theme.alpha(tint, Theme.dark ? 36 : 22)
    border.color: Theme.alpha(tint, 70)

    Label {
        id: label
        anchors { left: parent.left; right: parent.right; margins: 6; verticalCenter: parent.verticalCenter }
        text: root.event.preview
        isWritten: true
        font: Theme.font(11, 500)
        color: Theme.readable(root.tint)
        wrapMode: root.lines > 1 ? Text.Wrap : Text.NoWrap
        maximumLineCount: root.lines
        elide: Text.ElideRight
        Accessible.ignored: true
    }
}
