import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account

Column {
    id: root

    required property ApiKeysController keys

    signal keyWanted

    spacing: 20

    Notice {
        width: parent.width
        visible: text
        icon: "clock"
        text: root.keys.notice
    }
    ApiAddressCard {
        width: parent.width
        keys: root.keys
    }
    Column {
        width: parent.width
        spacing: 12

        ApiKeysTitle {
            width: parent.width
            canMakeKey: root.keys.canMakeKey
            onKeyWanted: root.keyWanted()
        }
        Notice {
            objectName: "secret-lost"
            width: parent.width
            visible: text
            kind: Notice.Error
            text: root.keys.secretLost

            IntoSight { }
        }
        Repeater {
            model: root.keys.rows

            ApiKeyCard {
                id: card
                width: root.width
                isRevoking: root.keys.busy.includes("revoke:" + row.id)
                onRevokeWanted: root.keys.revoke(row.id)
            }
        }
        Card {
            width: parent.width
            padding: 32
            visible: root.keys.isEmpty

            EmptyState {
                anchors.horizontalCenter: parent.horizontalCenter
                icon: "key_rounded"
                text: App.text("هنوز کلیدی نساخته‌اید.", "You have not made a key yet.")
            }
        }
    }
    ApiSafetyCard {
        width: parent.width
    }
}
