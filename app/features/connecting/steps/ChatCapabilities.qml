import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// Shows what a bot may do in a chat that was looked up:
//
//     ChatCapabilities { canSend: chat.canSend; canReceive: chat.canReceive; role: chat.role }
Flow {
    id: root

    required property bool canSend
    required property bool canReceive
    property string role

    readonly property string roleName: ({
        owner: App.text("مالک", "Owner"), admin: App.text("ادمین", "Admin"), member: App.text("عضو", "Member")
    })[role] ?? ""

    spacing: 6

    PlatformBadge {
        visible: root.canSend
        text: App.text("ارسال پیام", "Send messages")
        icon: "assets/icons/send-message.svg"
        tint: PlatformDesign.success
    }
    PlatformBadge {
        visible: root.canReceive
        text: App.text("دریافت پیام", "Receiving messages")
        icon: "assets/icons/receive-message.svg"
        tint: Theme.primary
    }
    PlatformBadge {
        visible: root.canReceive && !root.canSend
        muted: true
        text: App.text("فقط خواندنی", "Read only")
        icon: "lock"
    }
    PlatformBadge {
        visible: !root.canReceive && !root.canSend
        text: App.text("غیرقابل افزودن", "Unavailable")
        icon: "block_rounded"
        tint: PlatformDesign.error
    }
    PlatformBadge {
        visible: root.roleName
        muted: true
        text: App.text("نقش ربات: ", "Bot role: ") + root.roleName
    }
}
