import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Shell

// The round button in the middle of the bottom bar, which opens the page for a new message.
T.AbstractButton {
    id: root

    readonly property bool selected: Router.destination === Navigation.send.path

    objectName: "bar-send"
    implicitWidth: 58
    implicitHeight: 58
    text: Navigation.send.label
    Accessible.selected: selected
    scale: down ? 0.92 : 1
    onClicked: Router.goNamed(Navigation.send.name)

    Behavior on scale {
        NumberAnimation {
            duration: Theme.duration(150)
            easing.type: Easing.OutCubic
        }
    }
    contentItem: Item {
        NavIcon {
            anchors.centerIn: parent
            icon: Navigation.send.icon
            size: 28
            color: "white"
        }
    }
    background: GradientBox {
        radius: 29
        from: Theme.brand
        to: "#339EEB"

        SoftShadow {
            anchors.fill: parent
            z: -1
            blur: 14
            offset: 4
            color: Theme.alpha(Theme.brand, 90)
        }
        Rectangle {
            anchors.fill: parent
            radius: 29
            visible: root.selected
            color: "transparent"
            border.width: 3
            border.color: Theme.surfaceContainerHighest
        }
        Ink {
            anchors.fill: parent
            control: root
            color: "white"
            radius: 29
        }
    }
}
