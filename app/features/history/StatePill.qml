import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// Shows a state in one word and its colour.
Rectangle {
    id: root

    property string text
    property string icon
    property color tint

    implicitWidth: 28 + Math.ceil(label.implicitWidth)
    implicitHeight: 22
    radius: height / 2
    color: Theme.alpha(tint, 24)

    AppIcon {
        id: sign
        anchors { left: parent.left; leftMargin: 7; verticalCenter: parent.verticalCenter }
        icon: root.icon
        size: 12
        color: root.tint
    }
    Label {
        id: label
        anchors { left: sign.right; leftMargin: 4; verticalCenter: parent.verticalCenter }
        width: Math.min(Math.ceil(implicitWidth), root.width - 28)
        text: root.text
        font: Theme.font(11, 700)
        color: Theme.readable(root.tint)
        elide: Text.ElideRight
    }
}
