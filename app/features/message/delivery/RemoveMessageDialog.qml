import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// Deletes a sent message from its chats, after a question, and tells what came of it.
ConfirmDialog {
    id: root

    required property message subject

    readonly property SentMessages sent: App.watch(root, "sentMessagesProvider")

    icon: "delete_sweep_rounded"
    title: App.text("از پیام‌رسان‌ها حذف بشه؟", "Delete from the messengers?")
    message: App.text("نسخه‌های ارسال‌شده از چت‌های مقصد پاک می‌شن. اینجا با برچسب «حذف‌شده» می‌مونه و دیگه نمی‌شه ویرایشش کرد یا دوباره فرستادش.", "Delivered copies are deleted from destination chats. The message stays here marked as deleted, and can't be edited or sent again.")
    confirmText: App.text("بله، حذف کن", "Yes, delete")
    cancelText: App.text("نه", "No")
    // The dialog may be about another message each time, so the box starts without its tick.
    onAboutToShow: source.checked = false
    onAccepted: sent.removeAndTell(subject.id, source.checked)

    // A message that a forwarding rule has sent is the copy of another one, which can be deleted too.
    CheckBox {
        id: source
        objectName: "message-remove-source"
        visible: root.subject.status === "auto"
        width: parent.width
        text: App.text("پیام اصلی مبدأ هم حذف شود", "Also delete the original source message")
        font: Theme.font(13, 600)
    }
    Item {
        visible: source.visible
        width: parent.width
        height: consequence.height

        Label {
            id: consequence
            anchors { left: parent.left; leftMargin: 38; right: parent.right }
            text: App.text("اگر انتخاب نکنی، پیام مبدأ حفظ می‌شه؛ نسخه‌های چت‌های مقصد حذف می‌شن.", "Leave unchecked to keep the source message. Copies in destination chats will still be deleted.")
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
        }
    }
}
