import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Whoever wants to leave while messages are on their way waits here for them, or leaves all the same.
ConfirmDialog {
    id: root

    required property Leaving leaving

    objectName: "leaveDialog"
    visible: leaving.isHeldUp
    closePolicy: Popup.CloseOnEscape
    isWaiting: !leaving.hasFailed
    accent: leaving.hasFailed ? Theme.error : Theme.primary
    icon: leaving.hasFailed ? "cloudOff" : "send"
    title: leaving.title
    message: leaving.explanation
    confirmText: leaving.anyway
    cancelText: App.text("می‌مونم", "Stay")
    onAccepted: leaving.leaveAnyway()
    onRejected: leaving.stay()
}
