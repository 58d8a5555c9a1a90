import QtQuick
import Palindorvex.Core
import Palindorvex.AutoReply

// Offers ready-made rules to a user who already has some rules.
RaisedCard {
    id: root

    required property AutoReplyController replies

    transform: Entrance { place: 3 }

    Column {
        width: parent.width
        spacing: 12

        CardHead {
            icon: "rocket"
            text: App.text("ایده‌های آماده", "Ready-made ideas")
        }
        ReplyTemplates {
            width: parent.width
            templates: root.replies.templates
            onChosen: place => root.replies.startFromTemplate(place)
        }
    }
}
