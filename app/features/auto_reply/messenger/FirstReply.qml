import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// Offers ready-made rules on the page of a messenger that has no rules yet.
RaisedCard {
    id: root

    required property AutoReplyController replies

    transform: Entrance { place: 1 }

    Column {
        width: parent.width
        spacing: 12

        Label {
            width: parent.width
            text: App.text("هنوز پاسخ خودکاری نداری", "No auto replies yet")
            font: Theme.font(17, 900)
            wrapMode: Text.Wrap
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Label {
            width: parent.width
            text: App.text("با یکی از این آماده‌ها شروع کن یا خودت بسازش.", "Start from one of these, or make your own.")
            font: Theme.font(13)
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
        }
        ReplyTemplates {
            width: parent.width
            columns: width >= 520 ? 2 : 1
            templates: root.replies.templates
            onChosen: place => root.replies.startFromTemplate(place)
        }
        Button {
            objectName: "auto-reply-scratch-empty"
            anchors.left: parent.left
            outlined: true
            icon.name: "edit"
            text: App.text("خودم می‌سازم", "Make my own")
            onClicked: root.replies.startBlank()
        }
    }
}
