import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Removes a saved chat, once the user has confirmed it.
//
//     DestroyChatButton {
//         chatType: row.chat.type
//         chatTitle: row.chat.title
//         busy: tasks.task === "remove-" + row.id
//         onConfirmed: tasks.removeChat(row.id)
//     }
ToolButton {
    id: root

    property string chatType
    property string chatTitle
    // What the question before the removal says is lost with the chat.
    property string warning: App.text("این چت از پالیندورکس حذف می‌شود و از ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌رود؛ ارسال خودکار فقط وقتی کامل حذف می‌شود که این چت منبع، چت گزارش یا آخرین مقصد آن باشد. خود چت در شبکه اجتماعی حذف نمی‌شود.",
                                      "This removes the saved chat from Palindorvex. It's also taken out of AutoSends and scheduled messages; an AutoSend is deleted only if this was its source or report chat or its last destination. The chat itself is not deleted from the social network.")

    signal confirmed

    implicitWidth: 48
    implicitHeight: 48
    icon { name: "delete_outline_rounded"; width: 18; height: 18 }
    accent: PlatformDesign.error
    text: App.text("حذف ", "Remove ") + ChatKinds.name(chatType)
    onClicked: question.open()

    OnDemand {
        id: question

        ConfirmDialog {
            icon: "delete_outline_rounded"
            title: root.text
            message: (root.chatTitle ? "«" + root.chatTitle + "»\n" : "") + root.warning
            onAccepted: root.confirmed()
        }
    }
}
