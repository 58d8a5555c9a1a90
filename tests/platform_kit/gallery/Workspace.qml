import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Platform
import Palindorvex.PlatformKit
import Palindorvex.KitGallery

// The page of one messenger with its saved chats.
FocusScope {
    id: root

    property string messenger: "telegram"
    Component.onCompleted: detail.load()

    Samples { id: samples }
    MessengerDetail {
        id: detail
        messenger: root.messenger
    }
    MessengerTasks {
        id: tasks
        messenger: root.messenger
    }
    Flickable {
        id: view
        objectName: "workspace"
        anchors.fill: parent
        contentHeight: toolbar.height + frame.height + 32

        PlatformWorkspaceToolbar {
            id: toolbar
            width: parent.width
            messenger: root.messenger
            status: samples.status
            guideLabel: App.text("راهنمای اتصال", "Connection guide")
            videoLabel: App.text("تماشای آموزش ویدیویی", "Watch setup video")
        }
        PlatformWorkspaceColumns {
            id: frame
            anchors { top: toolbar.bottom; topMargin: 12 }
            x: Theme.gutter(Window.width)
            width: parent.width - 2 * x
            messenger: root.messenger

            side: PlatformSurface {
                padding: 18

                Column {
                    width: parent.width
                    spacing: 12

                    Item {
                        width: parent.width
                        height: 48

                        Label {
                            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                            text: App.text("ارسال پیام", "Send messages")
                        }
                        PlatformSendingToggle { anchors.right: parent.right; isOn: true }
                    }
                    Item {
                        width: parent.width
                        height: 48

                        Label {
                            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                            text: App.text("در حال ذخیره", "Saving")
                        }
                        PlatformSendingToggle { anchors.right: parent.right; isOn: true; busy: true }
                    }
                    Item {
                        width: parent.width
                        height: 32

                        Label {
                            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                            text: App.text("دریافت پیام", "Receiving")
                        }
                        PlatformUnsupportedLabel {
                            objectName: "unsupported"
                            anchors.right: parent.right
                            reason: App.text("این حساب فقط ارسال می‌کند.", "This account only sends.")
                        }
                    }
                }
            }
            main: Column {
                spacing: 12

                PlatformSetupFeedback { width: parent.width; visible: text; text: tasks.refusal }
                SavedChatsPanel {
                    width: parent.width
                    messenger: root.messenger
                    task: tasks.task
                    isBusy: tasks.isBusy
                    onRefresh: tasks.refreshChats()
                    onRemove: id => tasks.removeChat(id)
                }
            }
        }
        ScrollBar.vertical: ScrollBar { }
    }
}
