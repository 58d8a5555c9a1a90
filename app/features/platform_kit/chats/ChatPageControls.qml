import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Which of the chats are shown, and the way to the others.
Flow {
    id: root

    required property ChatPages pages
    // "top" or "bottom" of them.
    required property string place

    signal turned(int page)

    // The pressed button may lead nowhere any more.
    function takeKeyboard() { (next.enabled ? next : previous).forceActiveFocus(); }

    spacing: 8

    Label {
        width: Math.max(implicitWidth, root.width - buttons.width - root.spacing - 1)
        height: width > implicitWidth ? buttons.height : implicitHeight
        text: root.pages.range
        font: Theme.font(12)
        color: Theme.onSurfaceVariant
        verticalAlignment: Text.AlignVCenter
        // Read aloud when it changes, once.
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
