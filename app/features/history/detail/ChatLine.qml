import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// One chat in a DeliveryCard: whether it got the message, and if not, why.
Item {
    id: root

    required property chatDelivery row

    implicitHeight: Math.max(32, words.height)
    Accessible.role: Accessible.StaticText
    Accessible.name: row.spoken

    Rectangle {
        id: face
        anchors.left: parent.left
        width: 32
        height: 32
        radius: 16
        color: Theme.surfaceContainerHigh

        AppIcon {
            anchors.centerIn: parent
            icon: root.row.icon
            size: 16
            color: Theme.onSurfaceVariant
        }
        Loader {
            anchors.fill: parent
            active: !!root.row.avatar
            sourceComponent: RoundImage {
                radius: 16
                source: Pictures.stored(root.row.avatar)
            }
        }
    }
    Column {
        id: words
        anchors { left: face.right; leftMargin: 10; right: sign.left; rightMargin: 8 }
        topPadding: reasons.count ? 0 : 6
        spacing: 2

        Label {
            width: parent.width
            text: root.row.title
            font: Theme.font(13, 600)
            elide: Text.ElideRight
            Accessible.ignored: true
        }
        Repeater {
            id: reasons
            model: root.row.reasons

            Label {
                required property string modelData

                width: words.width
                text: modelData
                font: Theme.bodySmall
                color: root.row.isSkipped ? Theme.onSurfaceVariant : Theme.error
                lineHeight: 1.15
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
        }
    }
    AppIcon {
        id: sign
        anchors.right: parent.right
        y: 7
        icon: MessageColors.arrivalIcons[root.row.arrival]
        size: 18
        color: MessageColors.arrivals[root.row.arrival]
        ToolTip.text: root.row.label
        ToolTip.visible: pointer.hovered
        ToolTip.delay: 300

        HoverHandler {
            id: pointer
        }
    }
}
