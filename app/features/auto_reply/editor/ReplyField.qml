import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// The field for the text of a reply. A button adds {name}, which becomes the person's name.
Column {
    id: root

    required property AutoReplyForm form

    spacing: 4

    Label {
        width: parent.width
        leftPadding: 2
        text: App.text("متن جواب", "Your reply")
        font: Theme.font(12, 600)
        color: Theme.alpha(Theme.onSurface, 150)
        Accessible.ignored: true
    }
    // The field shows three to six lines, and scrolls when there are more.
    Flickable {
        readonly property real lineHeight: edit.contentHeight / Math.max(1, edit.lineCount)

        width: parent.width
        height: Math.ceil(lineHeight * Math.max(3, Math.min(6, edit.lineCount))) + edit.topPadding + edit.bottomPadding
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        ScrollBar.vertical: ScrollBar { }
        // Scrolls back to the start: Qt has scrolled to the cursor before the text had its margins.
        Component.onCompleted: {
            contentX = 0;
            contentY = 0;
        }

        TextArea.flickable: TextArea {
            id: edit
            objectName: "auto-reply-text"
            implicitHeight: contentHeight + topPadding + bottomPadding
            focus: true
            Accessible.name: App.text("متن جواب", "Your reply")
            // The selection stays when the button below takes the keyboard, since that button replaces the selected
            // text.
            persistentSelection: true
            text: root.form.reply
            onTextChanged: root.form.reply = text
            Component.onCompleted: cursorPosition = length

            CharacterLimit {
                field: edit
                most: root.form.longestReply
            }
        }
    }
    Label {
        width: parent.width
        topPadding: 4
        text: App.text("به‌جای %1 اسم مخاطب میاد.", "%1 becomes the person’s name.").arg(App.leftToRight("{name}"))
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
    }
    Button {
        objectName: "auto-reply-insert-name"
        anchors.left: parent.left
        flat: true
        icon.name: "user"
        text: App.text("گذاشتن اسم مخاطب", "Add their name")
        onClicked: {
            edit.cursorPosition = root.form.insertName(edit.selectionStart, edit.selectionEnd);
            edit.forceActiveFocus();
        }
    }
}
