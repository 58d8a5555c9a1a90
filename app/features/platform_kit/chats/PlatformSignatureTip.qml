import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Tells once, above the saved chats, where the signatures are: PlatformSignatureTip { width: parent.width }
Unfolding {
    id: root

    isOpen: tip.isDue

    SignatureTip { id: tip }
    Item {
        objectName: "platform-signature-tip"
        width: parent.width
        height: box.height + 12

        Rectangle {
            id: box
            y: 12
            width: parent.width
            height: column.height + 20
            radius: 12
            color: Theme.alpha(Theme.primary, Theme.dark ? 26 : 16)
            border.width: 1
            border.color: Theme.alpha(Theme.primary, 70)

            AppIcon {
                anchors { left: parent.left; leftMargin: 12 }
                y: 14
                icon: "tune_rounded"
                size: 18
                color: Theme.primary
            }
            Column {
                id: column
                anchors { left: parent.left; leftMargin: 40; right: parent.right; rightMargin: 12 }
                y: 12

                Label {
                    width: parent.width
                    text: App.text("برای افزودن امضا به پیام‌ها یا جایگزینی خودکار متن در هر چت، روی «امضا و جایگزینی» کنار همان چت بزنید.",
                                   "To add a signature to messages or replace text automatically in a chat, tap “Signature” next to that chat.")
                    font: Theme.font(12)
                    lineHeight: 1.15
                    wrapMode: Text.Wrap
                }
                Button {
                    anchors.right: parent.right
                    implicitHeight: 36
                    flat: true
                    text: App.text("متوجه شدم", "Got it")
                    onClicked: tip.dismiss()
                }
            }
        }
    }
}
