import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The card of a location or a contact: a round icon, a name, and a line below it.
Rectangle {
    id: root

    required property color tone
    required property string title
    required property string details
    property real endMargin: 12
    default property alias sign: disc.data

    implicitWidth: 68 + Math.max(name.implicitWidth, more.implicitWidth) + endMargin
    implicitHeight: 68
    radius: 14
    color: Theme.alpha(tone, 18)

    Rectangle {
        id: disc
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        width: 44
        height: 44
        radius: 22
        color: Theme.alpha(root.tone, 36)
    }
    Column {
        anchors { left: disc.right; leftMargin: 12; right: parent.right; rightMargin: root.endMargin; verticalCenter: parent.verticalCenter }
        spacing: 2

        Label {
            id: name
            width: parent.width
            text: root.title
            font: Theme.font(13.5, 700)
            elide: Text.ElideRight
            Accessible.ignored: true
        }
        ChatLabel {
            id: more
            width: parent.width
            look: ChatTokens.caption
            text: root.details
            elide: Text.ElideRight
            Accessible.ignored: true
        }
    }
}
