import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account

// The address at which other programs reach the service, and how many requests they may make.
Card {
    id: root

    required property ApiKeysController keys

    padding: 20

    Column {
        width: parent.width
        spacing: 8

        Label {
            text: App.text("نشانی API", "API address")
            font: Theme.font(14, 800)
            anchors.left: parent.left
        }
        CopyField {
            width: parent.width
            text: root.keys.address
            label: App.text("نشانی API", "API address")
        }
        Label {
            width: parent.width
            topPadding: 4
            text: [root.keys.count, root.keys.rate].join("\n")
            color: Theme.onSurfaceVariant
            lineHeight: 1.3
            wrapMode: Text.Wrap
        }
    }
}
