import QtQuick
import Palindorvex.Core

// Asks before the user leaves something that was not saved. The question closes when that is saved meanwhile.
ConfirmDialog {
    required property bool isNeeded

    onIsNeededChanged: if (!isNeeded) close()
    icon: "edit"
    title: App.text("تغییرها ذخیره نشدن", "Your changes aren't saved")
    message: App.text("اگه الان بری، چیزی که اینجا نوشتی از دست می‌ره.", "If you leave now, what you wrote here is lost.")
    confirmText: App.text("رها کن", "Discard")
    cancelText: App.text("می‌مونم", "Stay")
}
