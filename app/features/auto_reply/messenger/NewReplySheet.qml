import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// The sheet in which the user begins a new rule, empty or from a ready-made one.
Sheet {
    id: root

    required property AutoReplyController replies

    maximumWidth: 480
    leftPadding: 20
    rightPadding: 20
    bottomPadding: 20

    Item {
        width: parent.width
        height: mark.height

        AutoReplyMark {
            id: mark
            anchors.left: parent.left
        }
        Label {
            anchors { left: mark.right; leftMargin: 12; right: parent.right; verticalCenter: parent.verticalCenter }
            text: App.text("پاسخ جدید", "New auto reply")
            font: Theme.font(20, 900)
            elide: Text.ElideRight
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
    }
    Button {
        objectName: "auto-reply-scratch"
        width: parent.width
        icon.name: "edit"
        text: App.text("خودم می‌سازم", "Make my own")
        onClicked: {
            root.close();
            root.replies.startBlank();
        }
    }
    Label {
        width: parent.width
        visible: root.replies.templates.length > 0
        text: App.text("آماده‌ها", "Ready-made")
        font: Theme.font(15, 900)
        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
    ReplyTemplates {
        width: parent.width
        templates: root.replies.templates
        onChosen: place => {
            root.close();
            root.replies.startFromTemplate(place);
        }
    }
}
