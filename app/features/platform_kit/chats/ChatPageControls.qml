import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Says which of the chats are shown, with buttons to the previous and the next page.
Flow {
    id: root

    required property ChatPages pages
    // Whether these controls stand at the "top" or at the "bottom" of the chats.
    required property string place

    signal turned(int page)

    // Gives the keyboard to a button that leads somewhere: the one that was pressed may be disabled by now.
    function takeKeyboard() { (next.enabled ? next : previous).forceActiveFocus(); }

    spacing: 8

    Label {
        width: Math.max(implicitWidth, root.width - buttons.width - root.spacing - 1)
        height: width > implicitWidth ? buttons.height : implicitHeight
        text: root.pages.range
        font: Theme.font(12)
        color: Theme.onSurfaceVariant
        verticalAlignment: Text.AlignVCenter
        // A screen reader says a new page by itself, and only once: by the controls at the top.
        Accessible.role: root.place === "top" ? Accessible.AlertMessage : Accessible.StaticText
    }
    Row {
        id: buttons
        spacing: 8

        Button {
            id: previous
            objectName: "platform-chat-previous-" + root.place
            outlined: true
            accent: Theme.onSurface
            edge: Theme.outline
            enabled: root.pages.page > 0
            icon.name: "chevron_left_rounded"
            text: App.text("قبلی", "Previous")
            onClicked: root.turned(root.pages.page - 1)
        }
        Button {
            id: next
            objectName: "platform-chat-next-" + root.place
            outlined: true
            accent: Theme.onSurface
            edge: Theme.outline
            enabled: root.pages.page < root.pages.lastPage
            icon.name: "chevron_right_rounded"
            isIconLast: true
            text: App.text("بعدی", "Next")
            onClicked: root.turned(root.pages.page + 1)
        }
    }
}
