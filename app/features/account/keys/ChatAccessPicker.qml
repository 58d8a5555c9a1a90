import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account

// The chats to which a key may send: all of them, or those that are ticked.
Column {
    id: root

    required property ChatAccess chats

    spacing: 8

    Label {
        width: parent.width
        text: App.text("چت‌های مجاز", "Allowed chats")
        font: Theme.font(14, 800)
        Accessible.role: Accessible.Heading
    }
    Label {
        width: parent.width
        text: App.text("مشخص کنید این کلید به کدام چت‌ها پیام بفرستد. کلیدی که به چت‌های انتخابی محدود شده، فقط پیام‌هایی را می‌بیند یا لغو می‌کند که با خودش ساخته شده‌اند.", "Choose where this key can send. A key restricted to selected chats can read or cancel only messages created with that key.")
        color: Theme.onSurfaceVariant
        lineHeight: 1.3
        wrapMode: Text.Wrap
    }
    TickRow {
        objectName: "api-key-all-chats"
        width: parent.width
        text: App.text("همه چت‌ها", "All chats")
        explanation: App.text("چت‌هایی که بعداً اضافه می‌کنید هم مجاز خواهند بود.", "Includes chats you add later.")
        isTicked: root.chats.isForAll
        onClicked: root.chats.allowAll(!root.chats.isForAll)
    }
    Label {
        width: parent.width
        padding: 12
        visible: !root.chats.hasChats
        text: App.text("هنوز چتی در دسترس نیست. ابتدا چت اضافه کنید یا دسترسی به همه چت‌ها را نگه دارید.", "No chats are available yet. Add chats first, or keep access to all chats.")
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
    }
    SearchField {
        objectName: "api-key-chat-search"
        width: parent.width
        visible: root.chats.hasChats
        placeholderText: App.text("جست‌وجوی چت‌ها", "Search chats")
        text: root.chats.search
        onTextChanged: root.chats.search = text
    }
    Rectangle {
        width: parent.width
        height: Math.min(280, root.chats.hasMatches ? list.length + 2 : noMatch.height + 2)
        visible: root.chats.hasChats
        radius: 12
        color: "transparent"
        border.width: 1
        border.color: Theme.outline

        Label {
            id: noMatch
            width: parent.width
            padding: 16
            visible: !root.chats.hasMatches
            text: App.text("چتی با این عبارت پیدا نشد.", "No chats match your search.")
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
        }
        ListView {
            id: list

            // The height of all rows. It isn't bound to `contentHeight`, which itself depends on the list's
            // height: a ListView measures its rows only as they come into sight.
            property real length

            anchors { fill: parent; margins: 1 }
            visible: root.chats.hasMatches
            clip: true
            topMargin: 8
            bottomMargin: 8
            boundsBehavior: Flickable.StopAtBounds
            model: root.chats.rows
            onContentHeightChanged: length = contentHeight + 16
            ScrollBar.vertical: ScrollBar { }

            delegate: Column {
                id: entry

                required property apiChatRow row

                width: list.width

                Label {
                    width: parent.width
                    leftPadding: 12
                    rightPadding: 12
                    topPadding: 8
                    bottomPadding: 8
                    visible: text
                    text: entry.row.heading
                    font: Theme.font(13, 800)
                    color: Theme.primary
                }
                TickRow {
                    objectName: "api-key-chat-" + entry.row.id
                    width: parent.width
                    text: entry.row.title
                    isTicked: entry.row.isAllowed
                    onClicked: root.chats.allow(entry.row.id, !entry.row.isAllowed)
                }
            }
        }
    }
}
