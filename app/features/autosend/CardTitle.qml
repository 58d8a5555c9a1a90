import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The title of a card, with an icon before it if there is one.
Row {
    id: root

    property alias icon: sign.icon
    property alias text: label.text

    anchors.left: parent.left
    spacing: 8

    AppIcon {
        id: sign
        anchors.verticalCenter: parent.verticalCenter
        visible: icon
        size: 18
        color: Theme.primary
    }
    Label {
        id: label
        anchors.verticalCenter: parent.verticalCenter
        font: Theme.font(15, 900)
        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
}
