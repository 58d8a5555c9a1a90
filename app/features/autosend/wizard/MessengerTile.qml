import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Autosend

// A messenger from which posts can be taken, or could be once it is connected.
T.AbstractButton {
    id: root

    required property autosendSourceMessenger messenger

    objectName: "autosend-source-" + messenger.platform
    implicitHeight: 62
    enabled: messenger.isAvailable
    text: Messengers.name(messenger.platform)
    Accessible.role: Accessible.RadioButton
    Accessible.description: state.text
    Accessible.checkable: true
    Accessible.checked: messenger.isChosen
    scale: messenger.isChosen ? 1.02 : 1

    Behavior on scale {
        SoftAnimation { overshoots: true }
    }

    background: Rectangle {
        radius: 12
        color: root.messenger.isChosen ? Theme.alpha(Theme.primary, Theme.dark ? 40 : 20) : root.Shown.enabled ? Theme.surface : Theme.alpha(Theme.surfaceContainerHigh, 120)
        border.width: root.messenger.isChosen ? 1.5 : 1
        border.color: root.messenger.isChosen ? Theme.primary : Theme.outline

        Ink {
            anchors.fill: parent
            control: root.enabled ? root : null
            color: Theme.primary
            radius: parent.radius
        }
    }
    contentItem: Item {
        IconTile {
            id: logo
            anchors { left: parent.left; leftMargin: 10; verticalCenter: parent.verticalCenter }
            size: 36
            messenger: root.messenger.platform
            opacity: root.Shown.enabled ? 1 : 0.4
        }
        Column {
            // The name of a messenger that can't be chosen also takes the room of the tick, which never appears
            // there.
            anchors {
                left: logo.right
                leftMargin: 10
                right: root.Shown.enabled ? mark.left : parent.right
                rightMargin: root.Shown.enabled ? 4 : 8
                verticalCenter: parent.verticalCenter
            }

            Label {
                width: parent.width
                text: root.text
                font: Theme.font(13, 700)
                color: root.messenger.isChosen ? Theme.primary : root.Shown.enabled ? Theme.onSurface : Theme.onSurfaceVariant
                wrapMode: Text.Wrap
                maximumLineCount: 2
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Label {
                id: state
                width: parent.width
                visible: text
                text: root.Shown.enabled ? "" : App.text("متصل نیست", "Not connected")
                font: Theme.labelSmall
                color: Theme.onSurfaceVariant
                elide: Text.ElideRight
                Accessible.ignored: true
            }
        }
        AppIcon {
            id: mark
            anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
            icon: "check_circle_rounded"
            size: 20
            color: Theme.primary
            scale: root.messenger.isChosen ? 1 : 0

            Behavior on scale {
                SoftAnimation { overshoots: true }
            }
        }
    }
}
