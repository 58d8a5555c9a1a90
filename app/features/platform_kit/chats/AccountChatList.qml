import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// The list of an account's chats, in which the user searches for chats and adds them. ServerDrivenChatTab shows it.
FocusScope {
    id: root

    required property string messenger
    required property string chatType
    property string label
    property color accent: Theme.primary

    readonly property AccountChatPicker picker: App.watch(root, "accountChatPickerProvider")
    readonly property bool hasList: picker.face === AccountChatPicker.List
    readonly property string wanted: messenger + " " + chatType

    signal added(var chat)

    clip: true
    onWantedChanged: picker.open(messenger, chatType)

    Connections {
        target: root.picker
        function onAdded(chat) { root.added(chat) }
    }
    // The search field scrolls away with the chats, which need its place in a low window.
    Column {
        id: above
        y: root.hasList ? -list.scrolled : 0
        z: 1
        width: parent.width
        spacing: 10
        topPadding: 4
        bottomPadding: 10

        Item {
            x: 12
            width: parent.width - 24
            height: Math.max(field.height, 48)

            SearchField {
                id: field
                objectName: "account-list-search"
                anchors {
                    left: parent.left
                    right: refresh.left
                    rightMargin: 4
                    verticalCenter: parent.verticalCenter
                }
                focus: true
                placeholderText: App.text("جستجو در " + root.label, "Search " + root.label)
                                 + (root.messenger === "whatsapp" ? "…" : "...")
                onTextChanged: {
                    root.picker.search = text;
                    list.showBeginning();
                }
                onActiveFocusChanged: if (activeFocus) list.showBeginning()

                trailing: ToolButton {
                    visible: field.length
                    icon { name: "close"; width: 18 }
                    text: App.text("پاک کردن جستجو", "Clear search")
                    onClicked: root.picker.clearSearch()
                }
                // The picker empties the search when the user refreshes the list.
                Binding on text {
                    value: root.picker.search
                }
            }
            ToolButton {
                id: refresh
                objectName: "account-list-refresh"
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                width: 48
                height: 48
                icon { name: "refresh"; color: root.accent }
                busy: root.picker.isRefreshing
                text: App.text("به‌روزرسانی چت‌ها", "Refresh chats")
                onClicked: root.picker.refresh()
            }
        }
        ChatMarks {
            x: 16
            width: parent.width - 32
            marks: root.picker.counts
        }
        Label {
            objectName: "account-list-count"
            x: 16
            width: parent.width - 32
            visible: root.hasList
            text: root.picker.countLabel
            font: Theme.font(12, 600)
            color: Theme.onSurfaceVariant
        }
    }
    CuedList {
        id: list
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: below.top }
        above: above.height
        visible: root.hasList
        picker: root.picker
        accent: root.accent
    }
    Flickable {
        anchors { left: parent.left; right: parent.right; top: above.bottom; bottom: below.top }
        visible: !root.hasList
        contentHeight: Math.max(height, face.height)
        clip: true

        Loader {
            id: face

            readonly property bool isWaiting: root.picker.face === AccountChatPicker.Waiting

            x: isWaiting ? 16 : 0
            y: isWaiting ? 6 : Math.max(0, (parent.height - height) / 2)
            width: parent.width - 2 * x
            sourceComponent: [null, waiting, adding, failed, noMatch, nothing][root.picker.face]
        }
    }
    // What went wrong is told below the chats, so that the chat that was pressed keeps its place.
    Item {
        id: below
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: ending.height ? ending.height + 16 : 0

        Column {
            id: ending
            anchors.centerIn: parent
            width: parent.width - 24
            spacing: 8

            PlatformSetupFeedback {
                width: parent.width
                visible: text
                text: root.picker.refusal || (root.hasList ? root.picker.error : "")
            }
            Button {
                objectName: "eitaa-account-more-" + root.chatType
                anchors.horizontalCenter: parent.horizontalCenter
                visible: root.hasList && root.picker.hasMore
                outlined: true
                enabled: !root.picker.isRefreshing
                icon.name: "expand_more_rounded"
                text: App.text("بارگذاری چت‌های بیشتر", "Load more chats")
                onClicked: root.picker.loadMore()
            }
        }
    }

    Component {
        id: waiting
        PlatformSkeleton { }
    }
    Component {
        id: adding

        Column {
            spacing: 16
            topPadding: 32

            BusyIndicator {
                anchors.horizontalCenter: parent.horizontalCenter
                color: root.accent
            }
            Label {
                width: parent.width
                text: App.text("درحال افزودن چت، لطفاً صبر کنید...", "Adding the chat, please wait...")
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }
    Component {
        id: failed

        PageNote {
            note: ErrorState {
                icon: "wifi_off_rounded"
                title: root.picker.error
                onRetry: root.picker.refresh()
            }
        }
    }
    Component {
        id: noMatch

        PageNote {
            note: EmptyState {
                icon: "search_off_rounded"
                readonly property string wanted: root.picker.search.trim()

                title: App.text("نتیجه‌ای برای «" + wanted + "» وجود ندارد", "No results for “" + wanted + "”")
            }
        }
    }
    Component {
        id: nothing

        PageNote {
            note: EmptyState {
                icon: "inbox_outlined"
                title: App.text("موردی یافت نشد", "Nothing found")
                action: App.text("تلاش مجدد", "Try again")
                actionIcon: "refresh"
                onTriggered: root.picker.refresh()
            }
        }
    }
}
