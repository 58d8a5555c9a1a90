import QtQuick
import Palindorvex.Core
import Palindorvex.Account

// The running version, and an arrow to the offered one.
Rectangle {
    id: root

    required property updateOffer offer

    width: row.width + 24
    height: 30
    radius: height / 2
    color: Theme.primaryContainer
    Accessible.role: Accessible.StaticText
    Accessible.name: offer.versions

    Row {
        id: row
        anchors.centerIn: parent
        spacing: 8

        Text {
            anchors.verticalCenter: parent.verticalCenter
            text: root.offer.runningVersion
            font: Theme.font(13, 500)
            color: Theme.onPrimaryContainer
            Accessible.ignored: true
        }
        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            icon: "arrow_forward_rounded"
            size: 14
            color: Theme.onPrimaryContainer
        }
        Text {
            anchors.verticalCenter: parent.verticalCenter
            text: root.offer.version
            textFormat: Text.PlainText
            font: Theme.font(13, 800)
            color: Theme.onPrimaryContainer
            Accessible.ignored: true
        }
    }
}
