import QtQuick
import Palindorvex.Core

// Asked before something is left that was not saved.
ConfirmDialog {
    icon: "edit"
    title: App.text("تغییرها ذخیره نشدن", "Your changes aren't saved")
    message: App.text("اگه الان بری، چیزی که اینجا نوشتی از دست می‌ره.", "If you leave now, what you wrote here is lost.")
    confirmText: App.text("رها کن", "Discard")
    cancelText: App.text("می‌مونم", "Stay")
}
