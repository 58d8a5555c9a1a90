import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Notifications

// A notification on its page. A press anywhere on the card opens what the notification leads to.
T.AbstractButton {
    id: root

    required property notificationRow row
    property bool isWide
    // The id of the notification whose text is unfolded. The list reuses the
    // card for others, which must start folded.
    property double expandedId
    readonly property bool isExpanded: expandedId === row.id

    implicitHeight: content.height + 32
    padding: 16
    Accessible.name: row.spoken

    background: Rectangle {
        radius: 16
        color: root.row.isUnread ? Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(Theme.primary, 14)) : Theme.surfaceContainerHighest
        border.width: 1
        border.color: root.row.isUnread ? Theme.alpha(Theme.primary, 70) : Theme.outline

        Behavior on color {
            enabled: root.visible

            ColorAnimation {
                duration: Theme.duration(200)
            }
        }
        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }
    contentItem: Item {
        NotificationBadge {
            id: badge
            anchors.left: parent.left
            size: 44
            row: root.row
        }
        Column {
            id: content
            anchors {
                left: badge.right
                leftMargin: 12
                right: sideAction.active ? sideAction.left : parent.right
                rightMargin: sideAction.active ? 16 : 0
            }

            NotificationHeadline {
                width: parent.width
                row: root.row
            }
            Label {
                width: parent.width
                topPadding: 2
                text: root.row.title
                textFormat: Text.PlainText
                font: Theme.font(14, root.row.isUnread ? 800 : 600)
                color: Theme.onSurface
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignLeft
            }
            NotificationBody {
                width: parent.width
                visible: root.row.body
                text: root.row.body
                isFolded: root.row.isLong && !root.isExpanded
            }
            Loader {
                anchors.left: parent.left
                active: root.row.isLong
                visible: active
                sourceComponent: Button {
                    implicitWidth: implicitContentWidth
                    implicitHeight: 32
                    leftPadding: 0
                    rightPadding: 0
                    flat: true
                    font: Theme.font(12, 700)
                    text: root.isExpanded ? App.text("کمتر", "Less") : App.text("بیشتر", "More")
                    onClicked: root.expandedId = root.isExpanded ? 0 : root.row.id
                }
            }
            Loader {
                width: parent.width
                active: root.row.picture
                visible: active
                sourceComponent: NotificationPicture {
                    address: root.row.picture
                }
            }
            Item {
                width: 1
                height: 12
                visible: lowerAction.active
            }
            Loader {
                id: lowerAction
                anchors.left: parent.left
                active: root.row.action && !root.isWide
                visible: active
                sourceComponent: action
            }
        }
        Loader {
            id: sideAction
            anchors.right: parent.right
            y: 8
            // The card shows its texts at once, and makes the button a moment later.
            asynchronous: true
            active: root.row.action && root.isWide
            visible: active
            sourceComponent: action
        }
        Component {
            id: action

            NotificationAction {
                row: root.row
                onClicked: root.clicked()
            }
        }
    }
}
