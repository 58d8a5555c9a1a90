import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// The sheet in which the user moves a scheduled message to another time. It tells itself when that is done.
SheetShell {
    id: root

    required property message subject

    signal rescheduled()

    title: App.text("تغییر زمان ارسال", "Change send time")
    subtitle: App.text("همون پیام و همون چت‌ها؛ فقط زمانش عوض می‌شه.", "Same message, same chats; only the time changes.")
    icon: "edit_calendar_rounded"
    closePolicy: rescheduling.isSaving ? Popup.NoAutoClose : Popup.CloseOnEscape | Popup.CloseOnPressOutside
    onAboutToShow: rescheduling.start(subject)

    Rescheduling {
        id: rescheduling
        onFinished: isMoved => {
            root.close();
            if (isMoved)
                root.rescheduled();
        }
    }
    Label {
        width: parent.width
        text: rescheduling.current
        font: Theme.font(13, 500)
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
    }
    SendTimePicker {
        width: parent.width
        enabled: !rescheduling.isSaving
        choice: rescheduling.choice
        extendToInitial: true
        showsError: false
    }

    // The error and the buttons stay in sight however low the window is.
    action: Column {
        width: parent.width
        spacing: 16

        SendTimeError {
            width: parent.width
            choice: rescheduling.choice
        }
        Row {
            id: answers
            width: parent.width
            spacing: 10
            // As in a FormSheet, Tab leads to the main button first.
            layoutDirection: Qt.RightToLeft

            Button {
                objectName: "reschedule-save"
                width: Math.round((answers.width - answers.spacing) * 2 / 3)
                busy: rescheduling.isSaving
                icon.name: "check"
                text: App.text("ذخیره زمان جدید", "Save new time")
                onClicked: rescheduling.save()
            }
            Button {
                objectName: "reschedule-cancel"
                width: Math.round((answers.width - answers.spacing) / 3)
                outlined: true
                accent: Theme.onSurface
                edge: Theme.outline
                enabled: !rescheduling.isSaving
                text: App.text("بی‌خیال", "Never mind")
                onClicked: root.close()
            }
        }
    }
}
