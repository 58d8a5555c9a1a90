import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Connecting

// The page on which a bot of Telegram, Bale or Rubika gets one more chat, or Eitaa's gateway one more
// channel:
//
//     AddChatScreen { messenger: "telegram" }
FocusScope {
    id: root

    required property string messenger

    readonly property ChatAdding adding: App.watch(root, "chatAddingProvider")
    readonly property bool isOfBot: messenger !== "eitaa"
    readonly property real side: Math.max(Theme.gutter(Window.width), (width - 560) / 2)

    Component.onCompleted: adding.open(messenger)

    PageHeader {
        id: header
        x: Theme.gutter(Window.width)
        y: 12
        width: parent.width - 2 * x
        title: root.adding.words.title

        ToolButton {
            objectName: "add-chat-help"
            visible: root.adding.face === ChatAdding.Steps
            icon.name: "help_outline_rounded"
            text: App.text("مشکل دارید؟ راه حل های رایج", "Having trouble? Common fixes")
            onClicked: help.open()
        }
    }
    Loader {
        property real presence: 1
        // The steps slide in from the side where reading ends, and the kinds, on the way back, from where it
        // begins.
        readonly property int direction: root.adding.face === ChatAdding.Kinds ? -1 : 1

        x: (LayoutMirroring.enabled ? -1 : 1) * direction * (1 - presence) * 0.06 * root.width
        opacity: presence
        anchors { top: header.bottom; bottom: parent.bottom }
        width: parent.width
        focus: true
        sourceComponent: [kinds, steps, result][root.adding.face]

        SoftAnimation on presence {
            id: entering
            from: 0
            to: 1
            duration: Theme.duration(320)
        }
        onSourceComponentChanged: entering.restart()
    }
    Component {
        id: kinds

        ChatKindChoice {
            objectName: "add-type"
            side: root.side
            heading: root.adding.words.kindQuestion
            lead: App.text("یکی را انتخاب کنید. بقیه راه را قدم به قدم با هم می رویم.",
                           "Pick one. We'll go through the rest step by step.")
            kinds: root.adding.kinds
            onChosen: type => root.adding.choose(type)

            Notice {
                width: parent.width
                icon: "play_circle_filled_rounded"
                text: root.adding.words.promise
            }
            Button {
                objectName: "add-skip"
                anchors.left: parent.left
                flat: true
                icon.name: "fast_forward_rounded"
                text: root.adding.words.hasBot
                onClicked: root.adding.skip()
            }
        }
    }
    Component {
        id: steps

        SceneFlow {
            id: flow
            current: root.adding.step
            // A bot has several kinds of chats, so its first step leads back to the choice of a kind.
            canGoBack: root.isOfBot || place > 0
            onBack: root.adding.goBack()

            ChatGuide { adding: root.adding; place: 0; phoneWidth: flow.phoneWidth }
            ChatGuide { adding: root.adding; place: 1; phoneWidth: flow.phoneWidth }
            ChatGuide { adding: root.adding; place: 2; phoneWidth: flow.phoneWidth }
            ChatGuide { adding: root.adding; place: 3; phoneWidth: flow.phoneWidth }
            CheckStep {
                adding: root.adding
                isIncluded: root.adding.lastStep === ChatAdding.AtChat
                label: App.text("ثبت", "Register")
                title: root.adding.words.registerTitle
                isNextOutlined: root.adding.identifier.trim()

                ChatRegistration { adding: root.adding; phoneWidth: flow.phoneWidth }
            }
            CheckStep {
                adding: root.adding
                isIncluded: root.adding.lastStep === ChatAdding.AtPerson
                label: App.text("بررسی", "Check")
                title: root.adding.words.personTitle

                PersonRegistration { adding: root.adding; phoneWidth: flow.phoneWidth }
            }
            FlowStep {
                isIncluded: root.adding.lastStep === ChatAdding.AtNumber
                label: App.text("شناسه", "Channel ID")
                title: App.text("شناسه کانال را اینجا بچسبانید", "Paste the channel ID here")
                next: isBusy ? App.text("در حال افزودن", "Adding") : App.text("افزودن کانال", "Add channel")
                nextIcon: "add_rounded"
                isBusy: root.adding.isBusy
                side: App.text("مرحله قبل", "Previous step")
                sideIcon: "arrow_back_rounded"
                onFinished: root.adding.addChannel()
                onTurnedAside: root.adding.goBack()

                ChannelNumber { adding: root.adding; phoneWidth: flow.phoneWidth }
            }
        }
    }
    Component {
        id: result

        AddingDone {
            adding: root.adding
            isOfBot: root.isOfBot
            side: root.side
        }
    }
    OnDemand {
        id: help
        TroubleSheet { troubles: root.adding.troubles }
    }
}
