import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// All chats that can be a destination, messenger by messenger. A long list scrolls by itself, so that the button
// below it stays near.
Rectangle {
    id: root

    required property AutosendTargets targets

    signal messengersWanted

    implicitHeight: column.height + 2
    radius: 16
    color: "transparent"
    border.width: 1
    border.color: Theme.outline

    Column {
        id: column
        x: 1
        y: 1
        width: parent.width - 2

        Label {
            objectName: "autosend-target-count"
            x: 16
            width: parent.width - 32
            topPadding: 14
            bottomPadding: 12
            text: root.targets.count
            font: Theme.font(14, 800)
            color: root.targets.isOverLimit ? Theme.error : root.targets.chosen ? Theme.primary : Theme.onSurfaceVariant
            Accessible.role: Accessible.AlertMessage
        }
        Item {
            width: parent.width
            height: search.height + 12
            visible: root.targets.hasSearch

            SearchField {
                id: search
                objectName: "autosend-search-targets"
                focus: true
                x: 16
                width: parent.width - 32
                text: root.targets.search
                placeholderText: App.text("جستجوی چت‌ها", "Search chats")
                onTextEdited: root.targets.search = text
                onTextChanged: if (!text) root.targets.search = ""
            }
        }
        Label {
            width: parent.width
            padding: 24
            visible: text
            text: root.targets.noMatch
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
        Item {
            width: parent.width
            height: nothing.height + 32
            visible: root.targets.isEmpty

            EmptyState {
                id: nothing
                anchors.horizontalCenter: parent.horizontalCenter
                icon: "chats"
                title: App.text("هنوز چتی برای ارسال نداری", "No chats to send to yet")
                text: App.text("یه پیام‌رسان وصل کن و کانال، گروه یا مخاطب اضافه کن.", "Connect a messenger and add a channel, group or contact.")
                action: App.text("اتصال پیام‌رسان جدید", "Connect a messenger")
                actionIcon: "plus"
                onTriggered: root.messengersWanted()
            }
        }
        InnerList {
            id: list
            objectName: "autosend-targets"
            width: parent.width
            highest: Math.max(300, Math.min(560, root.Window.height - 440))
            visible: !root.targets.isEmpty
            model: root.targets.rows

            delegate: TargetLine {
                width: list.width
                targets: root.targets
            }
        }
    }
}
