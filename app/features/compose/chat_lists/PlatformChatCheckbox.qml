import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Message

// The card of one messenger. Opened, it lists the messenger's chats by type, to be ticked.
//
//     PlatformChatCheckbox { messenger: "telegram"; selection: root.selection }
Rectangle {
    id: root

    required property ChatSelection selection
    property alias messenger: service.messenger
    property bool isOpen

    readonly property bool isUnfolded: isOpen && service.isOn
    property real openness: isUnfolded ? 1 : 0

    implicitHeight: header.height + openness * lists.height
    radius: 16
    color: Theme.surfaceContainerHighest
    border.width: isUnfolded ? 1 : 0.5
    border.color: isUnfolded ? Theme.alpha(Theme.primary, 60) : Theme.outline

    Behavior on border.color {
        ColorAnimation { duration: Theme.duration(200) }
    }
    Behavior on openness {
        NumberAnimation { duration: Theme.duration(250); easing.type: Easing.InOutQuad }
    }

    MessengerStatus {
        id: service
    }
    SoftShadow {
        anchors.fill: parent
        z: -1
        opacity: root.openness
        blur: 16
        offset: 4
        color: Theme.alpha("black", Theme.dark ? 60 : 16)
    }
    T.AbstractButton {
        id: header
        objectName: "card-" + root.messenger
        width: parent.width
        height: 64
        enabled: service.isOn
        checked: root.isOpen
        Accessible.name: Messengers.name(root.messenger)
        Accessible.description: service.label
        onClicked: root.isOpen = !root.isOpen

        background: Ink {
            control: header
            color: Theme.primary
            radius: root.radius
        }
        contentItem: Item {
            Rectangle {
                id: logo
                anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
                width: 36
                height: 36
                radius: 11
                color: Theme.surfaceContainerHigh

                Loader {
                    anchors.centerIn: parent
                    sourceComponent: service.isOn ? ownColors : grey
                }
                Component {
                    id: ownColors
                    AppIcon { icon: Messengers.icon(root.messenger) }
                }
                Component {
                    id: grey
                    AppIcon { icon: Messengers.icon(root.messenger); color: Theme.alpha(Theme.onSurface, 90) }
                }
            }
            Column {
                anchors {
                    left: logo.right
                    leftMargin: 12
                    right: sign.left
                    rightMargin: 8
                    verticalCenter: parent.verticalCenter
                }

                Label {
                    width: parent.width
                    text: Messengers.name(root.messenger)
                    font: Theme.font(14, 700)
                    color: service.isOn ? Theme.onSurface : Theme.onSurfaceVariant
                    elide: Text.ElideRight
                }
                Label {
                    objectName: "status-" + root.messenger
                    width: parent.width
                    text: service.label
                    font: Theme.bodySmall
                    color: service.isOn ? Theme.readable(Theme.success) : Theme.onSurfaceVariant
                    elide: Text.ElideRight
                }
            }
            AppIcon {
                id: sign
                anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }
                icon: service.isOn ? "chevronDown" : "link_off_rounded"
                rotation: root.isOpen && service.isOn ? 180 : 0

                Behavior on rotation {
                    NumberAnimation { duration: Theme.duration(200); easing.type: Easing.InOutQuad }
                }
            }
        }
    }
    Item {
        anchors.top: header.bottom
        width: parent.width
        height: root.openness * lists.height
        clip: root.openness < 1

        Loader {
            id: lists
            width: parent.width
            active: root.openness > 0
            sourceComponent: Flow {
                id: grid

                readonly property bool isWide: Window.width >= 576

                padding: 14
                topPadding: 12
                spacing: 16

                Repeater {
                    model: service.chatTypes

                    SendToPlatformWidget {
                        required property string modelData

                        width: grid.isWide ? (grid.width - 44) / 2 : grid.width - 28
                        selection: root.selection
                        messenger: root.messenger
                        type: modelData
                    }
                }
            }
        }
        Divider {
            width: parent.width
        }
    }
}
