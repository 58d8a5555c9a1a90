import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// One of the ways to add a chat, below what has come of it; then what was added.
Flickable {
    id: root

    required property ClassicChatAdding adding
    default property alias way: place.data

    readonly property string news: adding.success + adding.error + adding.hint + adding.registerErrors.length

    signal done

    // Scrolls until the item stands near the top; without one, to the beginning.
    function reveal(item) {
        const place = item ? item.mapToItem(column, 0, 0).y - 0.1 * height : 0;
        scrolling.to = Math.max(0, Math.min(place, contentHeight - height));
        scrolling.restart();
    }

    contentHeight: column.height
    clip: true
    onNewsChanged: reveal(null)
    ScrollBar.vertical: ScrollBar { }

    NumberAnimation {
        id: scrolling
        target: root
        property: "contentY"
        duration: Theme.duration(250)
        easing.type: Easing.OutCubic
    }
    Column {
        id: column
        x: 20
        width: parent.width - 40
        bottomPadding: 24
        spacing: 12

        SuccessMark {
            width: parent.width
            visible: root.adding.success
        }
        Label {
            width: parent.width
            visible: text
            bottomPadding: 8
            text: SetupTexts.display(root.adding.success)
            font: Theme.font(18, 800)
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            Accessible.role: Accessible.AlertMessage
            Accessible.name: text
        }
        Notice {
            width: parent.width
            visible: text
            kind: Notice.Warning
            text: SetupTexts.display(root.adding.limitation)
        }
        Notice {
            width: parent.width
            visible: text
            kind: Notice.Error
            text: SetupTexts.display(root.adding.error)
        }
        Notice {
            width: parent.width
            visible: text
            text: SetupTexts.display(root.adding.hint)
            Accessible.role: Accessible.AlertMessage
        }
        RegisterErrors {
            width: parent.width
            visible: errors.length
            errors: root.adding.registerErrors
        }
        PlatformSetupActions {
            width: parent.width
            visible: root.adding.success

            Button {
                objectName: "classic-chat-done"
                text: App.text("تمام", "Done")
                onClicked: root.done()
            }
            Button {
                objectName: "classic-add-another"
                outlined: true
                text: App.text("افزودن چت دیگر", "Add another chat")
                onClicked: root.adding.restart()
            }
        }
        Column {
            id: place
            width: parent.width
            visible: !root.adding.success
        }
    }
}
