import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History
import Palindorvex.Message

Button {
    id: root

    required property MessagePage page

    objectName: "removeMessage"
    outlined: true
    accent: Theme.error
    busy: page.isRemoving
    icon.name: "delete_sweep_outlined"
    text: page.removed.title ? App.text("حذف دوباره", "Try deleting again") : App.text("حذف از پیام‌رسان‌ها", "Delete from messengers")
    onClicked: question.open()

    OnDemand {
        id: question

        RemoveMessageDialog { subject: root.page.message }
    }
}
