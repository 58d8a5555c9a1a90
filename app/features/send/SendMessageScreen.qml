import QtQuick
import Palindorvex.Core
import Palindorvex.ImageEditor
import Palindorvex.Send

// The page on which a message is written and sent: first the form, then how the message fares.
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
    // The image editor is made when the first picture is edited.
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
            // A message that is being sent can't be changed any more.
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
