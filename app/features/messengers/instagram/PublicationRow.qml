import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// A place on the Instagram page, such as its stories, with the settings for publishing there.
Column {
    id: root

    required property publication row
    required property int index
    required property InstagramTasks tasks

    signal settings

    bottomPadding: more.visible ? 10 : 0

    PlatformManagedChatRow {
        width: parent.width
        row: root.row.chat
        index: root.index
        messenger: "instagram"
        busy: root.tasks.isBusy
        onSettings: root.settings()

        PlatformSendingToggle {
            switchName: "instagram-publication-enabled-" + root.row.kind
            text: tip.text + "، " + root.row.chat.title
            isOn: root.row.isOn
            busy: root.tasks.task === "options-" + root.row.chat.id
            enabled: !root.tasks.isBusy
            onSwitched: isOn => root.tasks.publish(root.row.chat.id, isOn)

            HoverHandler { id: pointer }
            ToolTip {
                id: tip
                visible: pointer.hovered
                delay: 500
                text: App.text("انتشار در این بخش: روشن یا خاموش", "Publish here: on or off")
            }
        }
    }
    Loader {
        id: more
        anchors.right: parent.right
        width: parent.width - 46
        visible: active
        active: root.row.isOn && (root.row.kind === "story" || root.row.kind === "note")
        sourceComponent: root.row.kind === "note" ? audience : consent
    }
    Component {
        id: consent

        CheckBox {
            objectName: "instagram-story-consent"
            horizontalPadding: 0
            enabled: !root.tasks.isBusy
            font: Theme.font(12)
            text: App.text("پیام‌های متن‌دار هم استوری شوند (متن روی استوری نمی‌آید)",
                           "Also post messages that have text (the text won't appear on the story)")
            value: root.row.takesTexts
            onPicked: value => root.tasks.takeTexts(root.row.chat.id, value)
        }
    }
    Component {
        id: audience

        Column {
            spacing: 8

            PanelNote {
                width: parent.width
                text: App.text("چه کسانی نوت شما را ببینند؟", "Who sees your note?")
            }
            Flow {
                width: parent.width
                spacing: 8

                Repeater {
                    model: [
                        {
                            icon: "people_outline_rounded",
                            text: App.text("فالوورهایی که فالوشان می‌کنید", "Followers you follow back")
                        },
                        { icon: "stars_rounded", text: App.text("دوستان نزدیک", "Close friends") }
                    ]

                    ChoiceChip {
                        required property var modelData
                        required property int index

                        objectName: "instagram-note-audience-" + index
                        checkable: false
                        checked: root.row.audience === index
                        enabled: !root.tasks.isBusy
                        icon.name: checked ? "check_circle_rounded" : modelData.icon
                        text: modelData.text
                        onClicked: if (!checked) root.tasks.setAudience(root.row.chat.id, index)
                    }
                }
            }
        }
    }
}
