import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// Finds a chat by its address and adds it.
Column {
    id: root

    required property ClassicChatAdding adding

    readonly property classicTexts texts: adding.texts

    signal startWanted
    signal found(Item chat)

    width: parent?.width ?? 0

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
            adding: root.adding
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
                adding: root.adding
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
                adding: root.adding
                admin: root.texts.group
                isNamed: true
            }
        }
    }
    PlatformGuideStep {
        width: parent.width
        number: 2
        title: root.texts.addressTitle

        TextField {
            id: identifier
            objectName: "classic-chat-identifier"
            focus: true
            width: parent.width
            enabled: !root.adding.isBusy
            label: root.texts.addressLabel
            placeholderText: App.leftToRight(root.texts.addressExample)
            inputMethodHints: Qt.ImhUrlCharactersOnly | Qt.ImhNoPredictiveText | Qt.ImhNoAutoUppercase
            trailing: PlatformPasteButton {
                objectName: "classic-chat-identifier-paste"
                field: identifier
            }
            onTextChanged: root.adding.address = text
            onAccepted: root.adding.lookUp()

            Binding on text {
                value: root.adding.address
            }
        }
        LinkText {
            readonly property string way: App.text("با ارسال /start", "By sending /start")
            readonly property string words: App.text("کانال یا گروه خصوصی (بدون آیدی) یا یک فرد را از بخش " +
                                                     "«%1» اضافه کنید.",
                                                     "Add a private channel or group (no ID) or a person " +
                                                     "from “%1”.")

            objectName: "classic-open-start-tab"
            width: parent.width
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
            busy: root.adding.busy.includes("lookup")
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
    Loader {
        width: parent.width
        active: root.adding.hasFound
        onLoaded: Qt.callLater(root.found, item)
        sourceComponent: ClassicChatFound {
            adding: root.adding
        }
    }
}
