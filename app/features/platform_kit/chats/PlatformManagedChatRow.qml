import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// A chat that the user has saved, as a row of a list: what it is used for, the button to its signature and
// replacements, and what the page adds at the end of the row.
//
//     PlatformManagedChatRow {
//         width: list.width
//         messenger: "telegram"
//         busy: page.isWorking
//         onSettings: extras.make().edit("telegram", row.chat)     // of a ChatExtrasBottomSheet
//         DestroyChatButton { chatType: row.chat.type; … }
//     }
Item {
    id: root

    required property managedChat row
    required property int index
    required property string messenger
    property bool busy
    default property alias trailing: trailingPlace.data

    readonly property bool isNarrow: width < 440

    signal settings

    readonly property real settingsBelow: isNarrow && tune.visible ? tune.height + 8 : 0

    implicitHeight: Math.max(avatar.height, texts.height + settingsBelow, trailingPlace.height) + 16

    Divider {
        width: parent.width
        visible: root.index
    }
    PlatformAvatar {
        id: avatar
        anchors.left: parent.left
        y: root.isNarrow ? 8 : (parent.height - height) / 2
        size: 36
        iconSize: 20
        address: root.row.chat.avatarUrl
        icon: root.row.icon
    }
    Column {
        id: texts
        anchors {
            left: avatar.right
            leftMargin: 10
            right: tune.visible && !root.isNarrow ? tune.left : trailingPlace.left
            rightMargin: 8
        }
        y: root.isNarrow ? 8 : (parent.height - height) / 2
        spacing: 2

        Label {
            width: parent.width
            text: root.row.title
            font: Theme.font(14, 700)
            maximumLineCount: 1
            elide: Text.ElideRight
        }
        Label {
            id: details
            objectName: root.messenger + "-chat-details-" + root.row.id
            width: parent.width
            text: root.row.details
            font: Theme.font(12)
            color: root.row.isUsable ? Theme.onSurfaceVariant : PlatformDesign.error
            wrapMode: Text.Wrap
            maximumLineCount: 2
            elide: Text.ElideRight
            // The keyboard also reaches the text, to show the reasons in its tooltip.
            activeFocusOnTab: root.row.reasons
            Accessible.description: root.row.reasons
            ToolTip.text: root.row.reasons
            ToolTip.visible: root.row.reasons && (pointer.hovered || press.pressed || activeFocus)
            ToolTip.delay: press.pressed ? 0 : 500

            Rectangle {
                anchors { fill: parent; margins: -4 }
                visible: details.activeFocus
                radius: 6
                color: "transparent"
                border.width: 2
                border.color: Theme.focus
            }
            HoverHandler { id: pointer }
            TapHandler { id: press }
        }
    }
    Button {
        id: tune
        objectName: root.messenger + "-chat-settings-" + root.row.id
        anchors {
            left: parent.left
            leftMargin: root.isNarrow ? avatar.width + 10 : parent.width - trailingPlace.width - 4 - width
        }
        y: root.isNarrow ? texts.y + texts.height + 8 : (parent.height - height) / 2
        visible: root.row.chat.canSend
        enabled: !root.busy
        implicitHeight: 48
        horizontalPadding: 14
        outlined: true
        accent: Theme.onSurface
        edge: Theme.outline
        font: Theme.font(12, 700)
        icon.name: "tune_rounded"
        text: App.text("امضا و جایگزینی", "Signature")
        Accessible.name: text + "، " + root.row.title
        Accessible.description: root.row.settingsTip
        ToolTip.text: root.row.settingsTip
        ToolTip.visible: hovered && !down
        ToolTip.delay: 500
        onClicked: root.settings()

        // A dot over the button's icon, when the chat has a signature or replacements.
        Rectangle {
            x: parent.mirrored ? parent.width - parent.leftPadding - 6 : parent.leftPadding + 12
            y: (parent.height - parent.icon.height) / 2 - 2
            width: 6
            height: 6
            radius: 3
            visible: root.row.hasExtras
            color: Theme.primary
        }
    }
    Row {
        id: trailingPlace
        anchors.right: parent.right
        y: root.isNarrow ? 8 : (parent.height - height) / 2
    }
}
