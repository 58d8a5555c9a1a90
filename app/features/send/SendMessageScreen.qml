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
    Loader {
        id: page

        readonly property bool isStill: root.send.view === SendController.Loading || root.send.view === SendController.LoadFailed

        width: parent.width
        height: parent.height
        focus: true
        asynchronous: true
        // Half made, a view takes presses that it can't answer yet.
        visible: status !== Loader.Loading
        sourceComponent: [skeleton, loadError, form, sending, scheduled][root.send.view]
        onLoaded: isStill ? entrance.complete() : entrance.restart()
    }
    Loader {
        anchors.fill: parent
        active: root.send.view === SendController.Form && page.status === Loader.Loading
        sourceComponent: skeleton
    }
    ParallelAnimation {
        id: entrance

        NumberAnimation { target: page; property: "opacity"; from: 0; to: 1; duration: Theme.duration(400); easing.type: Easing.OutCubic }
        NumberAnimation { target: page; property: "y"; from: 0.06 * root.height; to: 0; duration: Theme.duration(400); easing.type: Easing.OutCubic }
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
        id: skeleton
        SendSkeleton { }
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
