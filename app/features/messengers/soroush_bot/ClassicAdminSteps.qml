import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting
import Palindorvex.Messengers

// The numbered steps to make the bot an administrator, with the links and names that they need:
//
//     ClassicAdminSteps { width: parent.width; texts: root.texts; admin: root.texts.group }
PlatformNumberedSteps {
    id: root

    required property classicTexts texts
    required property adminSteps admin
    // Whether the bot's name already stands elsewhere on the page.
    property bool isNamed

    steps: admin.steps
    footnote: admin.note
    extras: Object.assign({}, texts.openCreator && { 0: creator },
                          texts.openBot && texts.link && { 1: bot },
                          (!isNamed || texts.video) && { [admin.searchStep]: search })

    Component {
        id: creator

        Item {
            implicitHeight: openCreator.height

            Button {
                id: openCreator
                objectName: "classic-open-creator"
                anchors.left: parent.left
                outlined: true
                icon.name: "open_in_new_rounded"
                text: root.texts.openCreator
                onClicked: StepTexts.openLink(root.texts.creatorLink)
            }
        }
    }
    Component {
        id: bot

        Item {
            implicitHeight: openBot.height

            Button {
                id: openBot
                objectName: "classic-open-bot"
                anchors.left: parent.left
                outlined: true
                icon.name: "open_in_new_rounded"
                text: root.texts.openBot
                onClicked: StepTexts.openLink(root.texts.link)
            }
        }
    }
    Component {
        id: search

        Column {
            spacing: 8

            ClassicBotName {
                width: parent.width
                visible: !root.isNamed
                texts: root.texts
            }
            PlatformGuideVideoButton {
                width: parent.width
                visible: video
                video: root.texts.video
                text: App.text("دیدن ویدیوی آموزشی", "Watch the video guide")
            }
        }
    }
}
