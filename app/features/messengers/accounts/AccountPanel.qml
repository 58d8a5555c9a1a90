import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Platform
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// Shows an account, its connection, and whether messages go out and come in. Further content stands at its end:
//
//     AccountPanel { account: page.account; tasks: tasks; onReconnectWanted: … }
PlatformSurface {
    id: root

    required property accountState account
    required property MessengerTasks tasks

    // Whether switching sending off has to be confirmed, because more than sending may stop with it.
    property bool asksToPause: true
    property string unlinkText: App.text("قطع اتصال ", "Unlink ") + Messengers.name(messenger)
    // The text of the question before unlinking; the usual one if it is empty.
    property string unlinkWarning
    default property alias ending: ending.data

    readonly property string messenger: tasks.messenger

    signal reconnectWanted

    objectName: messenger + "-account-controls"
    padding: 18

    Column {
        width: parent.width
        spacing: 14

        Item {
            width: parent.width
            height: Math.max(48, names.height)

            PlatformAvatar {
                id: avatar
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                address: root.account.avatarUrl
                iconSize: 24
            }
            Column {
                id: names
                anchors {
                    left: avatar.right
                    leftMargin: 12
                    right: options.left
                    rightMargin: 4
                    verticalCenter: parent.verticalCenter
                }
                spacing: 2

                Label {
                    id: name
                    objectName: root.messenger + "-account-name"
                    width: parent.width
                    text: root.account.name
                    font: Theme.font(15, 800)
                    wrapMode: Text.Wrap
                    maximumLineCount: 2
                    elide: Text.ElideRight
                    onTextChanged: appearing.restart()

                    NumberAnimation {
                        id: appearing
                        target: name
                        property: "opacity"
                        from: 0
                        to: 1
                        duration: Theme.duration(200)
                    }
                }
                Label {
                    width: parent.width
                    visible: root.account.handle
                    text: App.leftToRight(root.account.handle)
                    font: Theme.font(12)
                    color: Theme.onSurfaceVariant
                    elide: Text.ElideRight
                }
            }
            ToolButton {
                id: options
                objectName: root.messenger + "-account-menu"
                anchors { right: parent.right; rightMargin: -8; verticalCenter: parent.verticalCenter }
                implicitWidth: 48
                implicitHeight: 48
                icon.name: "more_vert_rounded"
                text: App.text("گزینه‌های اتصال", "Connection options")
                busy: root.tasks.task === "unlink"
                enabled: !root.tasks.isBusy && root.account.canUnlink
                onClicked: menu.open()

                OnDemand {
                    id: menu

                    Menu {
                        parent: options
                        y: options.height
                        title: options.text

                        MenuItem {
                            objectName: root.messenger + "-unlink"
                            destructive: true
                            icon.name: "link_off_rounded"
                            text: root.unlinkText
                            onTriggered: unlinking.open()
                        }
                    }
                }
            }
        }
        AccountHealth {
            width: parent.width
            visible: root.account.status.label
            account: root.account
            tasks: root.tasks
            onReconnectWanted: root.reconnectWanted()
        }
        Divider {
            width: parent.width
        }
        PanelSending {
            width: parent.width
            tasks: root.tasks
            isOn: root.account.isSending
            canSwitch: root.account.canSwitch
            onSwitched: isOn => isOn || !root.asksToPause ? root.tasks.setSending(isOn) : pausing.open()
        }
        PanelNote {
            width: parent.width
            visible: !root.account.isSending
            text: App.text("برای فعال کردن ارسال پیام، این گزینه را روشن کنید. دریافت پیام تغییری نمی‌کند.",
                           "Turn this on to enable outgoing messages. Receiving is unaffected.")
        }
        PanelReceiving {
            width: parent.width
            status: root.account.receiving
            onlySends: root.account.onlySends
            isConnected: root.account.isConnected
        }
        Column {
            id: ending
            width: parent.width
            visible: children.length
        }
    }
    OnDemand {
        id: unlinking

        PlatformUnlinkDialog {
            title: root.unlinkText
            message: root.unlinkWarning || usualWarning
            onAccepted: root.tasks.unlink()
        }
    }
    OnDemand {
        id: pausing

        ConfirmDialog {
            icon: "pause_circle_outlined"
            title: App.text("توقف ارسال پیام؟", "Pause outgoing messages?")
            message: App.text("ارسال پیام از این حساب متوقف می‌شود. چیزی حذف نمی‌شود: در ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده، چت‌های این حساب فعلاً رد می‌شوند و با روشن کردن دوباره، ارسال ادامه پیدا می‌کند.",
                              "Messages stop going out from this account. Nothing is deleted: in AutoSends and scheduled messages its chats are skipped for now, and sending resumes when you turn it back on.")
            onAccepted: root.tasks.setSending(false)
        }
    }
}
