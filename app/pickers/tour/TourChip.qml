import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A pill with an icon and a word, for a scene.
Rectangle {
    id: root

    property alias icon: picture.icon
    property alias text: label.text
    // The colour of icon, word and border.
    property color ink: Theme.primary

    implicitWidth: row.width + 19
    implicitHeight: row.height + 10
    radius: height / 2
    color: Qt.tint(Theme.surface, Theme.alpha(ink, 30))
    border.width: 1
    border.color: Theme.alpha(ink, 90)

    Row {
        id: row
        anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
        spacing: 5

        AppIcon {
            id: picture
            anchors.verticalCenter: parent.verticalCenter
            size: 14
            color: root.ink
        }
        Label {
            id: label
            anchors.verticalCenter: parent.verticalCenter
            font: Theme.font(12, 800)
            color: Theme.readable(root.ink)
        }
    }
}
