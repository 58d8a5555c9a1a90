import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting
import Palindorvex.Messengers

// Adds the chats in which somebody sends /start to the bot.
Column {
    id: root

    required property ChatAdding adding
    required property classicTexts texts

    readonly property bool isChannel: adding.kind === "channel"
    readonly property adminSteps admin: isChannel ? texts.channel : texts.group

    component KindChip: ChoiceChip {
        required property string type

        objectName: "classic-start-type-" + type
        enabled: !root.adding.isBusy
        checkable: false
        checked: root.adding.kind === type
        onClicked: root.adding.choose(type)
    }

    width: parent?.width ?? 0
    spacing: 12

    ChatAnswers {
        width: parent.width
        adding: root.adding
    }
    PlatformSectionTitle {
        width: parent.width
        text: App.text("چه نوع چتی می‌خواهید اضافه کنید؟", "Which chat do you want to add?")
        font: Theme.font(15, 800)
    }
    Flow {
        width: parent.width
        spacing: 8

        KindChip {
            type: "channel"
            enabled: !root.texts.noChannels && !root.adding.isBusy
            icon.name: "campaign_rounded"
            text: App.text("کانال", "Channel")
                  + (root.texts.noChannels ? App.text(" (به‌زودی)", " (Coming soon)") : "")
        }
        KindChip {
            type: "group"
            icon.name: "groups_rounded"
            text: App.text("گروه", "Group")
        }
        KindChip {
            type: "private"
            icon.name: "person_rounded"
            text: App.text("کاربر", "User")
        }
    }
    Notice {
        width: parent.width
        visible: text
        icon: "schedule_rounded"
        text: root.texts.noChannels
    }
    Loader {
        width: parent.width
        sourceComponent: root.adding.kind === "private" ? person : chat
    }
    PlatformGuideStep {
        width: parent.width
        number: 3
        title: App.text("روی «بررسی چت‌ها» بزنید.", "Select Check chats.")

        Button {
            objectName: "classic-check-chats"
            width: parent.width
            busy: root.adding.busy.includes("check")
            enabled: !root.adding.isBusy
            icon.name: "refresh"
            text: App.text("بررسی چت‌ها", "Check chats")
            onClicked: root.adding.check()
        }
    }
    // There is one list for each kind of chat, so that each stays open or folded when another kind is shown.
    Repeater {
        model: ["channel", "group", "private"]

        ClassicFixes {
            required property string modelData

            width: root.width
            visible: kind === root.adding.kind
            messenger: root.adding.messenger
            kind: modelData
        }
    }

    Component {
        id: person

        Column {
            PlatformGuideStep {
                width: parent.width
                number: 1
                title: root.texts.personTitle

                ClassicBotName {
                    width: parent.width
                    visible: !root.texts.link
                    texts: root.texts
                }
                GuideCopyField {
                    width: parent.width
                    visible: root.texts.link
                    label: root.texts.linkLabel
                    value: root.texts.link
                }
                Button {
                    objectName: "classic-open-link"
                    width: parent.width
                    visible: root.texts.link
                    outlined: true
                    icon.name: "open_in_new_rounded"
                    text: App.text("باز کردن ربات شما", "Open your bot")
                    onClicked: StepTexts.openLink(root.texts.link)
                }
            }
            PlatformGuideStep {
                width: parent.width
                number: 2
                title: App.text("از او بخواهید لینک را باز کند و «شروع» (Start) را بزند",
                                "Ask them to open it and tap Start")

                PanelNote {
                    width: parent.width
                    text: root.adding.words.personRule
                }
            }
        }
    }
    Component {
        id: chat

        Column {
            PlatformGuideStep {
                width: parent.width
                number: 1
                title: root.admin.title

                Notice {
                    width: parent.width
                    visible: text
                    kind: Notice.Warning
                    icon: "android_rounded"
                    text: root.texts.appNote
                }
                ClassicAdminSteps {
                    width: parent.width
                    texts: root.texts
                    admin: root.admin
                }
            }
            PlatformGuideStep {
                width: parent.width
                number: 2
                title: SetupTexts.display(root.isChannel
                    ? App.text("دستور /start را داخل همین کانال بفرستید", "Send /start inside the channel")
                    : App.text("دستور /start را داخل همین گروه بفرستید", "Send /start inside the group"))

                Notice {
                    width: parent.width
                    kind: Notice.Warning
                    text: root.adding.words.startWarning
                }
                GuideCopyField {
                    width: parent.width
                    label: App.text("کپی دستور", "Copy command")
                    value: "/start"
                }
                PanelNote {
                    width: parent.width
                    text: App.text("بعد از شناسایی چت، می‌توانید این پیام را پاک کنید.",
                                   "Once the chat is found, you can delete this message.")
                }
            }
        }
    }
}
