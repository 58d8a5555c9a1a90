import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Support

// The subject, the topic and the dates of a ticket.
Card {
    id: root

    required property TicketThread thread

    padding: 14

    Column {
        width: parent.width
        spacing: 10

        Label {
            objectName: "ticketSubject"
            width: parent.width
            text: root.thread.subject
            font: Theme.font(15, 800)
            maximumLineCount: 1
            elide: Text.ElideRight
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Flow {
            width: parent.width
            spacing: 14

            Fact {
                icon: root.thread.topic.icon
                text: root.thread.topic.label
            }
            Fact {
                icon: "calendar_today_outlined"
                text: root.thread.openedAt
            }
            Fact {
                visible: root.thread.answeredAt
                icon: "reply"
                text: App.text("آخرین پاسخ: ", "Last reply: ") + root.thread.answeredAt
            }
        }
    }

    component Fact: Row {
        property alias icon: sign.icon
        property alias text: label.text

        spacing: 5

        AppIcon {
            id: sign
            anchors.verticalCenter: parent.verticalCenter
            size: 15
            color: Theme.onSurfaceVariant
        }
        Label {
            id: label
            anchors.verticalCenter: parent.verticalCenter
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
        }
    }
}
