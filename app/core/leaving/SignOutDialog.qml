import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Asks before a sign-out, and warns that it deletes unsent texts.
ConfirmDialog {
    id: root

    readonly property Leaving leaving: App.watch(root, "leavingProvider")

    objectName: "confirmSignOut"
    implicitWidth: Math.min(380, parent.width - 32)
    icon: "logout_rounded"
    title: App.text("از حسابت خارج می‌شی؟", "Log out?")
    message: [App.text("برای ورود دوباره باید کد تأیید جدید بگیری.", "To sign back in you will need a new verification code."), leaving.unsentNotice].join(" ").trim()
    confirmText: App.text("خروج", "Sign Out")
    cancelText: App.text("انصراف", "Cancel")
}
