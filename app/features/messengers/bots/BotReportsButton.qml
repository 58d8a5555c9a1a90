import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// The button that opens a bot's errors, with the number of those that nobody has read yet.
CardButton {
    id: root

    property int count

    readonly property string news: App.digits(count) + App.text(" گزارش جدید", " new reports")
    readonly property color tint: PlatformDesign.warning

    text: title.text + ", " + news
    radius: 12
    padding: 12

    contentItem: Item {
        implicitHeight: Math.max(24, title.height)

        AppIcon {
            id: sign
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            icon: "assignment_late_outlined"
            size: 20
            color: root.tint
        }
        Label {
            id: title
            anchors {
                left: sign.right
                leftMargin: 10
                right: badge.left
                rightMargin: 8
                verticalCenter: parent.verticalCenter
            }
            text: App.text("گزارش خطاهای ربات", "Bot error log")
            font: Theme.font(13, 700)
            wrapMode: Text.Wrap
            Accessible.ignored: true
        }
        PlatformBadge {
            id: badge
            anchors { right: arrow.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
            text: App.digits(root.count)
            tint: root.tint
            Accessible.ignored: true
        }
        AppIcon {
            id: arrow
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            icon: "chevron_right_rounded"
            size: 20
            color: root.tint
        }
    }
}
