import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A note, shown until it is closed, that the service keeps files for only a few days.
Rectangle {
    id: root

    readonly property color tone: "#3B82F6"
    readonly property color ink: Theme.dark ? "#93C5FD" : "#1A3A7C"

    signal closed

    implicitHeight: Math.max(52, note.height + 24)
    radius: 12
    color: Theme.alpha(tone, Theme.dark ? 28 : 16)
    border.color: Theme.alpha(tone, Theme.dark ? 60 : 45)

    Rectangle {
        id: disc
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        width: 30
        height: 30
        radius: 15
        color: Theme.alpha(root.tone, Theme.dark ? 45 : 28)

        AppIcon {
            anchors.centerIn: parent
            icon: "clock"
            size: 16
            color: root.ink
        }
    }
    Label {
        id: note
        anchors {
            left: disc.right
            leftMargin: 10
            right: close.left
            rightMargin: 4
            verticalCenter: parent.verticalCenter
        }
        text: App.text("فایل‌های پیوست ۳ روز بعد از ارسال به پیام‌رسان‌ها از سرور حذف می‌شن.", "Attached files are deleted from the server 3 days after they are sent to the messengers.")
        font: Theme.font(13, 500)
        color: root.ink
        lineHeight: 1.15
        wrapMode: Text.Wrap
    }
    ToolButton {
        id: close
        objectName: "closeFileNote"
        anchors { right: parent.right; rightMargin: 6; verticalCenter: parent.verticalCenter }
        icon.name: "close"
        icon.width: 18
        icon.color: root.ink
        text: App.text("بستن", "Dismiss")
        onClicked: root.closed()
    }
}
