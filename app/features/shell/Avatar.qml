import QtQuick
import Palindorvex.Core

// The user's picture, or the icon of a person until it is loaded.
Rectangle {
    id: root

    property string address
    property real size: 32

    implicitWidth: size
    implicitHeight: size
    radius: size / 2
    color: Theme.primaryContainer
    Accessible.ignored: true

    AppIcon {
        anchors.centerIn: parent
        icon: "person_rounded"
        size: root.size / 2
        color: Theme.primary
    }
    AvatarImage {
        anchors.fill: parent
        address: root.address
    }
}
