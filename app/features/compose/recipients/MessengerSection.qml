import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Message

// One messenger of the RecipientsPicker, with its chats below it once it is open.
Column {
    id: root

    required property messengerRow row
    required property ChatSelection selection
    property string search
    // How far the chats are unfolded, from 0 to 1.
    property real openness: row.isOpen ? 1 : 0

    // Whether the messenger's own chips or search hide some of its chats.
    readonly property bool isFiltered: row.isOpen && (chats.item?.isFiltered ?? false)

    signal opened(bool open)
    signal toggled

    Behavior on openness {
        SoftAnimation { }
    }

    Divider {
        width: parent.width
    }
    T.AbstractButton {
        id: header
        objectName: "messenger-" + root.row.messenger
        width: parent.width
        implicitHeight: Math.max(64, texts.height + 20)
        enabled: root.row.isSelectable
        checked: root.row.isOpen
        Accessible.name: Messengers.name(root.row.messenger)
        Accessible.description: root.row.summary
        onClicked: root.opened(!root.row.isOpen)

        background: Ink {
            control: header.enabled ? header : null
            color: Theme.primary
            radius: 12
        }

        CheckBox {
            id: box
            objectName: "messenger-box-" + root.row.messenger
            anchors.verticalCenter: parent.verticalCenter
            anchors.left: parent.left
            width: 36
            visible: root.row.isSelectable
            enabled: root.row.takesMessages
            tristate: true
            checkState: root.row.ticks
            // A press doesn't change the tick itself: the owner chooses chats, and the tick follows from these.
            nextCheckState: () => root.row.ticks
            Accessible.name: App.text("انتخاب همه‌ی ", "Select all of ") + Messengers.name(root.row.messenger)
            onClicked: root.isFiltered ? chats.item.toggle() : root.toggled()
        }
        Rectangle {
            id: logo
            anchors { left: parent.left; leftMargin: box.visible ? 42 : 8; verticalCenter: parent.verticalCenter }
            width: 36
            height: 36
            radius: 11
            color: Theme.surfaceContainerHigh
            opacity: root.row.isSelectable ? 1 : 0.45

            AppIcon {
                anchors.centerIn: parent
                icon: Messengers.icon(root.row.messenger)
                size: 20
            }
        }
        Column {
            id: texts
            anchors {
                left: logo.right
                leftMargin: 12
                right: arrow.left
                rightMargin: 8
                verticalCenter: parent.verticalCenter
            }

            Label {
                width: parent.width
                text: Messengers.name(root.row.messenger)
                font: Theme.font(14, 700)
                color: root.row.isOn ? Theme.onSurface : Theme.onSurfaceVariant
                elide: Text.ElideRight
            }
            Label {
                objectName: "messenger-summary-" + root.row.messenger
                width: parent.width
                text: root.row.summary
                font: Theme.bodySmall
                color: root.row.isOverLimit ? Theme.error : root.row.isOn && root.row.ticks ? Theme.primary : Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
            Label {
                width: parent.width
                visible: text
                text: root.row.sizeNote
                font: Theme.bodySmall
                color: Theme.error
                wrapMode: Text.Wrap
            }
        }
        AppIcon {
            id: arrow
            anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
            visible: root.row.isSelectable
            icon: "chevronDown"
            rotation: root.openness * 180
        }
    }
    Item {
        width: parent.width
        height: root.openness * chats.height
        visible: height > 0
        clip: root.openness < 1

        Loader {
            id: chats
            width: parent.width
            active: root.openness > 0
            asynchronous: true
            sourceComponent: MessengerChats {
                selection: root.selection
                messenger: root.row.messenger
                search: root.search
            }
        }
    }
}
