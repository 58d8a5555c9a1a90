import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A few words in a corner of a picture.
Rectangle {
    id: root

    property string icon
    required property string text

    implicitWidth: line.width + 14
    implicitHeight: 20
    radius: 10
    color: "#82000000"

    Row {
        id: line
        anchors.centerIn: parent
        spacing: 4

        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            visible: root.icon
            icon: root.icon
            size: 12
            color: "white"
        }
        Label {
            anchors.verticalCenter: parent.verticalCenter
            text: root.text
            font: Theme.font(10)
            color: "white"
            Accessible.ignored: true
        }
    }
}
