import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// One error that the service has recorded for a bot.
Rectangle {
    id: root

    // The error, a `botLog`.
    required property var row
    property int place

    readonly property bool isNew: !row.isRead
    readonly property color tint: isNew ? PlatformDesign.warning : Theme.onSurfaceVariant

    component Fact: Row {
        id: fact

        property string icon
        property string text

        visible: text
        spacing: 4

        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            icon: fact.icon
            size: 14
            color: Theme.onSurfaceVariant
        }
        Label {
            width: Math.min(implicitWidth, facts.width - 18)
            text: fact.text
            font: Theme.font(12)
            color: Theme.onSurfaceVariant
            elide: Text.ElideRight
        }
    }

    objectName: "bot-report-" + row.id
    implicitHeight: column.height + 24
    radius: 14
    color: isNew ? Theme.alpha(tint, 20) : PlatformDesign.fill
    border.width: 1
    border.color: isNew ? Theme.alpha(tint, 80) : Theme.outline
    transform: Entrance { place: root.place }

    Column {
        id: column
        x: 14
        y: 12
        width: parent.width - 28
        spacing: 10

        Item {
            width: parent.width
            height: words.height

            AppIcon {
                id: sign
                anchors.left: parent.left
                y: 1
                icon: "error_outline_rounded"
                size: 18
                color: root.tint
            }
            Label {
                id: words
                anchors { left: sign.right; leftMargin: 8; right: parent.right }
                text: SetupTexts.display(root.row.error)
                font: Theme.font(13, root.isNew ? 600 : 500)
                lineHeight: 1.2
                wrapMode: Text.Wrap
            }
        }
        Flow {
            id: facts
            width: parent.width
            spacing: 12

            PlatformBadge {
                visible: root.isNew
                text: App.text("جدید", "New")
                tint: PlatformDesign.warning
            }
            Fact { icon: "chat_bubble_outline_rounded"; text: root.row.chatTitle }
            Fact {
                icon: "tag_rounded"
                text: root.row.chatIdentifier && App.leftToRight(root.row.chatIdentifier)
            }
            Fact { icon: "schedule_rounded"; text: App.inReadingDirection(root.row.createdAt) }
        }
    }
}
