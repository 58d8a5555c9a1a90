import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// The switch that has videos compressed which are too large for the messenger.
Rectangle {
    id: root

    required property MessengerFileLimits limits

    objectName: "platform-video-compression-" + limits.messenger
    implicitHeight: column.height + 20
    radius: 12
    color: Theme.alpha(Theme.primary, Theme.dark ? 22 : 12)

    Column {
        id: column
        x: 12
        y: 8
        width: parent.width - 24
        spacing: 4

        Item {
            width: parent.width
            height: Math.max(title.height, toggle.height)

            AppIcon {
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: "compress_rounded"
                size: 18
                color: Theme.primary
            }
            Label {
                id: title
                anchors {
                    left: parent.left
                    leftMargin: 26
                    right: toggle.left
                    rightMargin: 8
                    verticalCenter: parent.verticalCenter
                }
                text: App.text("فشرده‌سازی ویدیو", "Compress videos")
                font: Theme.font(13, 800)
                wrapMode: Text.Wrap
            }
            Switch {
                id: toggle
                objectName: "platform-video-compression-switch-" + root.limits.messenger
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                padding: 0
                enabled: root.limits.canCompress
                value: root.limits.isCompressing
                onPicked: value => root.limits.compress(value)
                Accessible.name: title.text
            }
        }
        Label {
            width: parent.width
            text: root.limits.compressionNote
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            lineHeight: 1.15
            wrapMode: Text.Wrap
        }
    }
}
