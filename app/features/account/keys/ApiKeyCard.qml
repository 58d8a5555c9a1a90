import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account

Card {
    id: root

    required property apiKeyRow row
    required property bool isRevoking

    readonly property bool isWide: width >= 400 && Theme.textScale <= 1.3

    signal revokeWanted

    padding: 20

    Column {
        width: parent.width
        spacing: 12

        Item {
            width: parent.width
            implicitHeight: root.isWide ? Math.max(names.height, revoke.height) : revoke.y + revoke.height

            IconTile {
                id: tile
                anchors.left: parent.left
                icon: "key_rounded"
                size: 40
            }
            Column {
                id: names
                anchors {
                    left: tile.right
                    leftMargin: 12
                    right: root.isWide ? revoke.left : parent.right
                    rightMargin: root.isWide ? 8 : 0
                }
                spacing: 2

                Label {
                    width: parent.width
                    text: root.row.name
                    font: Theme.font(15, 800)
                    wrapMode: Text.Wrap
                    Accessible.role: Accessible.Heading
                }
                Label {
                    anchors.left: parent.left
                    text: App.leftToRight(root.row.prefix)
                    font.family: "monospace"
                    font.pixelSize: Theme.bodySmall.pixelSize
                    color: Theme.onSurfaceVariant
                }
            }
            Button {
                id: revoke
                objectName: "revoke-" + root.row.id
                // The button reaches out by its padding, so that its text ends where the card's other texts do.
                anchors { right: parent.right; rightMargin: -12 }
                y: root.isWide ? 0 : names.height + 4
                flat: true
                accent: Theme.error
                busy: root.isRevoking
                text: App.text("باطل کردن", "Revoke")
                onClicked: question.open()
            }
        }
        Flow {
            width: parent.width
            spacing: 6
            visible: root.row.scopes.length

            Repeater {
                model: root.row.scopes

                Chip {
                    required property string modelData

                    width: Math.min(implicitWidth, parent.width)
                    text: modelData
                }
            }
        }
        Column {
            width: parent.width
            spacing: 6

            Repeater {
                model: root.row.facts

                ApiKeyFactLine {
                    required property apiKeyFact modelData

                    width: parent.width
                    fact: modelData
                }
            }
        }
    }
    OnDemand {
        id: question

        ConfirmDialog {
            icon: "key_off_rounded"
            title: App.text("باطل کردن کلید؟", "Revoke this key?")
            message: App.text("هر سایت یا افزونه‌ای که از «%1» استفاده می‌کند فوراً از کار می‌افتد. این کار برنمی‌گردد.", "Any site or plugin using \"%1\" stops working at once. This cannot be undone.").arg(root.row.name)
            confirmText: App.text("باطل کردن", "Revoke")
            cancelText: App.text("انصراف", "Cancel")
            onAccepted: root.revokeWanted()
        }
    }
}
