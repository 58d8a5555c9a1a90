import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Connecting

// The page on which an account or WhatsApp adds one of its own chats.
FocusScope {
    id: root

    required property string messenger

    readonly property AccountChatAdding adding: App.watch(root, "accountChatAddingProvider")
    readonly property real side: Math.max(Theme.gutter(Window.width), (width - 560) / 2)
    readonly property FlowStep step: adding.step === AccountChatAdding.Done ? done : pick

    focus: true
    Component.onCompleted: adding.open(messenger)

    BackGuard {
        active: root.enabled && root.adding.step === AccountChatAdding.Chat
        onBackRequested: root.adding.restart()
    }
    PageHeader {
        id: header
        x: Theme.gutter(Window.width)
        y: 12
        width: parent.width - 2 * x
        title: App.text("افزودن چت", "Add Chat")

        ToolButton {
            objectName: "account-add-chat-help"
            visible: root.adding.step !== AccountChatAdding.Done
            icon.name: "help_outline_rounded"
            text: App.text("مشکل دارید؟ راه حل های رایج", "Having trouble? Common fixes")
            onClicked: help.open()
        }
    }
    StepStrip {
        id: strip
        x: root.side
        anchors { top: header.bottom; topMargin: 12 }
        width: parent.width - 2 * x
        height: visible ? implicitHeight : 0
        visible: root.adding.step !== AccountChatAdding.Done
        labels: [App.text("نوع", "Type"), App.text("انتخاب", "Pick")]
        current: root.adding.step
    }
    Loader {
        id: place

        property real presence: 1
        // The next step slides in from the side where reading ends, and the kinds, on the way back, from where it
        // begins.
        readonly property int direction: root.adding.step === AccountChatAdding.Kind ? -1 : 1

        x: (LayoutMirroring.enabled ? -1 : 1) * direction * (1 - presence) * 0.06 * strip.width
        opacity: presence
        anchors { top: strip.bottom; topMargin: 12; bottom: foot.top }
        width: parent.width
        focus: true
        sourceComponent: [kinds, chats, result][root.adding.step]

        SoftAnimation on presence {
            id: entering
            from: 0
            to: 1
            duration: Theme.duration(320)
        }
        onSourceComponentChanged: entering.restart()
    }
    Rectangle {
        id: foot
        anchors.bottom: parent.bottom
        width: parent.width
        height: visible ? 75 : 0
        visible: root.adding.step !== AccountChatAdding.Kind
        color: Theme.surface

        Divider {
            width: parent.width
        }
        StepBar {
            x: root.side
            y: 12
            width: parent.width - 2 * x
            step: root.step
            isForm: false
        }
    }
    FlowStep {
        id: pick
        next: App.text("خواندن دوباره", "Reload list")
        nextIcon: "refresh_rounded"
        isBusy: root.adding.isReloading
        canGoOn: !root.adding.isAdding
        canTurnAside: !root.adding.isAdding
        side: App.text("مرحله قبل", "Previous step")
        sideIcon: "arrow_back_rounded"
        onFinished: root.adding.reload()
        onTurnedAside: root.adding.restart()
    }
    FlowStep {
        id: done
        next: App.text("تمام", "Done")
        nextIcon: "check_rounded"
        side: App.text("افزودن چت دیگر", "Add another chat")
        sideIcon: "add_rounded"
        onFinished: Router.goBack()
        onTurnedAside: root.adding.restart()
    }
    Component {
        id: kinds
        AccountChatKinds { adding: root.adding; side: root.side }
    }
    Component {
        id: chats

        StepKeyboard {
            isOn: true

            AccountChatChoice {
                anchors.fill: parent
                focus: true
                adding: root.adding
                messenger: root.messenger
                side: root.side
            }
        }
    }
    Component {
        id: result

        StepKeyboard {
            isOn: true
            onEntered: done.finished()

            Flickable {
                anchors.fill: parent
                contentHeight: column.height
                clip: true
                ScrollBar.vertical: ScrollBar { }

                ChatAdded {
                    id: column
                    x: root.side
                    width: parent.width - 2 * x
                    heading: root.adding.kind.success
                    chats: [root.adding.added]
                    tint: root.adding.kind.tint
                    fallback: root.adding.kind.listName
                }
            }
        }
    }
    OnDemand {
        id: help
        AccountChatHelp {
            app: StepTexts.accountApp(root.messenger)
            isAnyChat: root.adding.addsAnyChat
        }
    }
}
