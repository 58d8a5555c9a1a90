import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// A connected messenger. A press opens its page.
CardButton {
    id: root

    required property messengerOverview row

    readonly property bool isNarrow: width < 400
    readonly property color tone: PlatformDesign.tones[row.tone]

    objectName: "platform-open-" + row.key
    padding: 12
    text: App.text("باز کردن ", "Open ") + row.name + "، " + row.status
    onClicked: Router.goNamed(row.key)

    contentItem: Item {
        implicitHeight: Math.max(logo.height, words.height)

        MessengerLogo {
            id: logo
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            messenger: root.row.key
        }
        Column {
            id: words
            anchors {
                left: logo.right
                leftMargin: 12
                right: arrow.left
                rightMargin: 4
                verticalCenter: parent.verticalCenter
            }
            spacing: 2

            Label {
                anchors.left: parent.left
                width: parent.width - status.width - 8
                text: root.row.name
                font: Theme.font(15, 700)
                wrapMode: Text.Wrap
                maximumLineCount: 2
                elide: Text.ElideRight
            }
            Label {
                anchors.left: parent.left
                width: root.isNarrow ? parent.width : parent.width - status.width - 8
                visible: text
                text: root.row.details
                font: Theme.font(12)
                color: Theme.onSurfaceVariant
                maximumLineCount: 1
                elide: Text.ElideRight
            }
        }
        Chip {
            id: status
            objectName: "platform-status-" + root.row.key
            anchors { right: arrow.left; rightMargin: 4 }
            // In a narrow window the state stands beside the name, because the line below needs the room.
            y: root.isNarrow ? words.y : (parent.height - height) / 2
            width: Math.min(150, implicitWidth)
            radius: 12
            ink: root.tone
            color: Theme.alpha(root.tone, 22)
            text: root.row.status
        }
        AppIcon {
            id: arrow
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            icon: "chevron_right_rounded"
            size: 20
            color: Theme.onSurfaceVariant
        }
    }
}
