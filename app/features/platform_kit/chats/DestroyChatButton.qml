import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Platform
import Palindorvex.PlatformKit

// Removes a saved chat, once the user has confirmed it. The page shows why when the service refuses.
//
//     DestroyChatButton {
//         messenger: "whatsapp"
//         chatId: row.id
//         chatType: row.chat.type
//         onFailed: reason => page.error = reason
//     }
ToolButton {
    id: root

    required property string messenger
    required property int chatId
    property string chatType

    signal failed(string reason)

    objectName: "remove-chat-" + chatId
    implicitWidth: 48
    implicitHeight: 48
    icon { name: "delete_outline_rounded"; width: 18; height: 18; color: PlatformDesign.error }
    busy: order.isRunning
    text: App.text("حذف ", "Remove ") + ChatKinds.name(chatType)
    onClicked: if (!order.isRemovingChat()) question.open()

    MessengerOrder {
        id: order
        messenger: root.messenger
        onRefused: reason => root.failed(reason)
    }
    OnDemand {
        id: question

        PlatformUnlinkDialog {
            icon: "delete_outline_rounded"
            title: root.text
            message: App.text("این چت از پالیندورکس حذف می‌شود و از ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌رود؛ ارسال خودکار فقط وقتی کامل حذف می‌شود که این چت منبع، چت گزارش یا آخرین مقصد آن باشد. خود چت در شبکه اجتماعی حذف نمی‌شود.",
                              "This removes the saved chat from Palindorvex. It's also taken out of AutoSends and scheduled messages; an AutoSend is deleted only if this was its source or report chat or its last destination. The chat itself is not deleted from the social network.")
            onAccepted: order.removeChat(root.chatId)
        }
    }
}
