import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Open while messages on their way hold up leaving: the user waits for them, leaves all the same, or stays.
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
