import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Rooms

// The sheet in which the user chooses when the next message of a room goes out.
SheetShell {
    id: root

    required property RoomComposer composer

    title: App.text("زمان ارسال", "When to send")
    icon: "schedule_rounded"
    trailing: composer.isScheduled ? remove : null
    onAboutToShow: composer.offerTime(chosen)

    // The error and the button stand below the scrolling part, so that they are in sight in a low window, too.
    action: Column {
        width: parent.width
        spacing: 16

        SendTimeError {
            width: parent.width
            choice: chosen
        }
        Button {
            objectName: "schedule-confirm"
            width: parent.width
            icon.name: "schedule_send_rounded"
            text: App.text("تأیید زمان‌بندی", "Schedule")
            onClicked: if (root.composer.schedule(chosen)) root.close()
        }
    }

    SendTimeChoice {
        id: chosen
    }
    SendTimePicker {
        width: parent.width
        choice: chosen
        extendToInitial: true
        showsError: false
    }
    Button {
        id: remove
        objectName: "schedule-remove"
        visible: root.composer.isScheduled
        flat: true
        accent: Theme.error
        icon.name: "close"
        text: App.text("حذف زمان‌بندی", "Don't schedule")
        onClicked: {
            root.composer.clearSchedule();
            root.close();
        }
    }
}
