import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Says how large files may be for a messenger, with the switch that has larger videos compressed. The card takes
// no room while the limits are unknown: PlatformFileLimitsCard { width: parent.width; messenger: "eitaa_account" }
Item {
    id: root

    required property string messenger

    readonly property string name: Messengers.name(messenger)

    objectName: "platform-file-limits-" + messenger
    implicitHeight: limits.isKnown ? card.height + 16 : 0
    visible: limits.isKnown

    MessengerFileLimits {
        id: limits
        messenger: root.messenger
    }
    PlatformSurface {
        id: card
        y: 16
        width: parent.width
        padding: 18

        Column {
            width: parent.width
            spacing: 12

            Item {
                width: parent.width
                height: title.height

                AppIcon {
                    anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                    icon: "storage_rounded"
                    size: 18
                }
                Label {
                    id: title
                    anchors { left: parent.left; leftMargin: 26; right: parent.right }
                    text: App.text("حجم فایل‌ها", "File size limits")
                    font: Theme.font(14, 800)
                    Accessible.role: Accessible.Heading
                }
            }
            FileLimitRow {
                width: parent.width
                icon: "upload_rounded"
                label: App.text("ارسال به ", "Sending to ") + root.name
                limit: limits.sending
            }
            FileLimitRow {
                width: parent.width
                icon: "download_rounded"
                label: App.text("دریافت از ", "Taking from ") + root.name
                limit: limits.receiving
            }
            Label {
                width: parent.width
                text: limits.note
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                lineHeight: 1.15
                wrapMode: Text.Wrap
            }
            VideoCompressionTile {
                width: parent.width
                visible: limits.hasCompression
                limits: limits
            }
        }
    }
}
