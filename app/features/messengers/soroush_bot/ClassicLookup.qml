import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting
import Palindorvex.Messengers

// Finds a chat by its address and adds it.
Column {
    id: root

    required property ChatAdding adding
    required property classicTexts texts

    signal startWanted

    width: parent?.width ?? 0

    ChatAnswers {
        width: parent.width
        bottomPadding: 16
        adding: root.adding
    }
    Notice {
        width: parent.width
        visible: text
        icon: "schedule_rounded"
        text: root.texts.noChannels
    }
    Item { width: 1; height: 18; visible: root.texts.noChannels }
    PlatformGuideStep {
        width: parent.width
        number: 1
        title: root.texts.adminTitle

        ClassicBotName {
            width: parent.width
            texts: root.texts
        }
        FoldedHelp {
            width: parent.width
            title: root.texts.adminQuestion

            Notice {
                width: parent.width
                visible: text
                kind: Notice.Warning
                icon: "android_rounded"
                text: root.texts.appNote
            }
            PlatformSectionTitle {
                width: parent.width
                visible: !root.texts.noChannels
                text: App.text("کانال", "Channel")
                font: Theme.font(13, 800)
            }
            ClassicAdminSteps {
                width: parent.width
                visible: !root.texts.noChannels
                texts: root.texts
                admin: root.texts.channel
                isNamed: true
            }
            PlatformSectionTitle {
                width: parent.width
                text: App.text("گروه", "Group")
                font: Theme.font(13, 800)
            }
            ClassicAdminSteps {
                width: parent.width
                texts: root.texts
                admin: root.texts.group
                isNamed: true
            }
        }
    }
    PlatformGuideStep {
        width: parent.width
        number: 2
        title: root.texts.lookupTitle

        ChatIdentifierField {
            width: parent.width
            adding: root.adding
            label: root.adding.words.identifier
            placeholderText: App.leftToRight(root.adding.words.identifierExample)
            onAccepted: root.adding.lookUp()
        }
        LinkText {
            readonly property string way: App.text("با ارسال /start", "By sending /start")
            readonly property string words: root.texts.lookupScope.replace("%1", "«%1»")

            objectName: "classic-open-start-tab"
            width: parent.width
            enabled: !root.adding.isBusy
            text: words.arg("<a href=\"start\">" + SetupTexts.display(way) + "</a>")
            spoken: words.arg(way)
            target: "start"
            font: Theme.font(12)
            color: Theme.onSurfaceVariant
            onLinkActivated: root.startWanted()
        }
        BaleWebHelp {
            width: parent.width
            visible: root.adding.messenger === "bale"
        }
    }
    PlatformGuideStep {
        width: parent.width
        number: 3
        title: App.text("دسترسی چت را بررسی و آن را اضافه کنید.", "Check the chat's access and add it.")

        Button {
            objectName: "classic-lookup"
            width: parent.width
            busy: root.adding.busy.includes("lookUp")
            enabled: !root.adding.isBusy
            icon.name: "search_rounded"
            text: App.text("بررسی دسترسی چت", "Check chat access")
            onClicked: root.adding.lookUp()
        }
        PanelNote {
            width: parent.width
            text: root.texts.lookupNote
        }
    }
    Column {
        width: parent.width
        visible: root.adding.hasFound
        spacing: 8

        Chip {
            anchors.left: parent.left
            ink: PlatformDesign.success
            color: Theme.alpha(PlatformDesign.success, 26)
            icon: "check_circle_rounded"
            text: App.text("چت شناسایی شد", "Chat discovered")
        }
        FoundChat {
            width: parent.width
            adding: root.adding
        }
    }
}
