import QtQuick
import Palindorvex.Core
import Palindorvex.ImageEditor
import Palindorvex.Send

// Writes one message and follows it: the form, the way out, the outcome.
FocusScope {
    id: root

    // A day of the Solar Hijri calendar for which the message shall be scheduled; 0 for none.
    property int preselectYear
    property int preselectMonth
    property int preselectDay

    readonly property SendController send: App.watch(root, "sendControllerProvider")

    focus: true

    Component.onCompleted: send.start(preselectYear, preselectMonth, preselectDay)

    BackGuard {
        active: root.enabled && root.send.view === SendController.Sending
        onBackRequested: root.send.backFromSending()
    }
    InTurn {
        anchors.fill: parent
        focus: true
        fading: 400
        rise: 0.06
        content: [null, loadError, form, sending, scheduled][root.send.view]
        skeleton: SendSkeleton { }
    }
    // Made with the first picture that is edited.
    Loader {
        id: pictures
        active: false
        sourceComponent: ImageEditor { editing: root.send.attachments.imageEditing }

        Connections {
            target: root.send.attachments.imageEditing
            function onPhaseChanged() { pictures.active = true; }
        }
    }

    Component {
        id: loadError
        Item {
            ErrorState {
                anchors.centerIn: parent
                title: App.text("چت‌هات بارگذاری نشد", "Couldn't load your chats")
                text: root.send.loadError
                onRetry: root.send.loadChats()
            }
        }
    }
    Component {
        id: form
        FormView {
            send: root.send
            focus: true
            // What is on its way doesn't change any more.
            enabled: !root.send.isBusy
        }
    }
    Component {
        id: sending
        SendingView { send: root.send }
    }
    Component {
        id: scheduled
        ScheduledDoneView { send: root.send }
    }
}
