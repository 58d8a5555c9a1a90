import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// A chat's replacements, in the order in which the service applies them.
ListView {
    id: root
    objectName: "replacements"

    required property ChatExtras extras

    function goToLast() {
        positionViewAtEnd();
        itemAtIndex(count - 1).takeKeyboard();
    }

    model: extras.replacements
    focus: true
    // With a current item, the next row would take the keyboard when the first one is removed.
    currentIndex: -1
    clip: true
    boundsBehavior: Flickable.StopAtBounds
    cacheBuffer: 1200
    // The scroll bar stands beside the content, in the padding of the sheet.
    ScrollBar.vertical: ScrollBar {
        parent: root.parent
        x: mirrored ? -width - 4 : root.width + 4
        height: root.height
    }

    // The first replacement has the keyboard when the tab opens.
    Component.onCompleted: {
        forceLayout();
        itemAtIndex(0).focus = true;
    }

    header: Label {
        width: root.width
        bottomPadding: 14
        text: App.text("پیش از ارسال، یک کلمه، لینک یا شناسه را عوض کنید. مثلاً شناسه کانال قبلی را با شناسه کانال خودتان جایگزین کنید.",
                       "Replace a word, link or username before sending. For example, replace @old_channel with @my_channel.")
        font: Theme.font(12)
        color: Theme.onSurfaceVariant
        lineHeight: 1.2
        wrapMode: Text.Wrap
    }
    delegate: FocusScope {
        id: entry

        required property ReplacementEntry row
        required property int index

        function takeKeyboard() { card.takeKeyboard(); }

        width: root.width
        height: card.height + 14

        ReplacementCard {
            id: card
            width: parent.width
            row: entry.row
            place: entry.index
            onRemoving: root.extras.removeEntry(entry.index)
        }
    }
    footer: Column {
        width: root.width
        spacing: 12
        bottomPadding: 16

        Button {
            objectName: "add-replacement"
            width: parent.width
            visible: root.extras.canAdd
            outlined: true
            icon.name: "plus"
            text: App.text("افزودن جایگزینی", "Add a replacement")
            onClicked: {
                root.extras.addEntry();
                root.goToLast();
            }
        }
        Label {
            width: parent.width
            text: root.extras.limitNote
            font: Theme.labelSmall
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
        }
    }
}
