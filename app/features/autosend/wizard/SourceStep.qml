import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// The wizard's first step: from which chats of one messenger posts are taken.
Column {
    id: root

    required property AutosendWizard wizard

    signal messengersWanted

    spacing: 12

    Label {
        width: parent.width
        text: App.text("کدوم پیام‌رسان؟", "Messenger")
        font: Theme.font(14, 700)
    }
    Grid {
        id: grid
        width: parent.width
        columns: width >= 520 ? 3 : width >= 260 ? 2 : 1
        spacing: 8

        // The model is a number, since a new list would make all tiles anew, and the pressed one would lose the
        // keyboard.
        Repeater {
            model: root.wizard.messengers.length

            MessengerTile {
                required property int index

                width: (grid.width - (grid.columns - 1) * grid.spacing) / grid.columns
                messenger: root.wizard.messengers[index]
                onClicked: root.wizard.pickSourcePlatform(messenger.platform)
            }
        }
    }
    MissingChats {
        visible: root.wizard.hasNoMessenger
        icon: "plug"
        text: AutosendTexts.noSource
        onMessengersWanted: root.messengersWanted()
    }
    Notice {
        width: parent.width
        visible: text
        kind: Notice.Warning
        text: root.wizard.warning
    }
    Repeater {
        model: root.wizard.hints
        HintLine {
            required property string modelData
            text: modelData
        }
    }
    Column {
        width: parent.width
        visible: root.wizard.platform
        topPadding: 8
        spacing: 12

        Label {
            width: parent.width
            text: App.text("کدوم کانال یا گروه؟", "Which channel or group?")
            font: Theme.font(14, 700)
        }
        HintLine {
            visible: !root.wizard.hasSources || root.wizard.takesSeveralSources
            text: root.wizard.hasSources ? App.text("می‌تونی چند چت منبع از همین پیام‌رسان انتخاب کنی؛ پست‌های همه‌شون به همین مقصدها فرستاده می‌شه.", "You can pick several source chats on this messenger; posts from all of them go to the same destinations.")
                                         : App.text("این پیام‌رسان هنوز کانال، گروه یا چتی نداره. اول از بخش پیام‌رسان‌ها یکی اضافه کن.", "This messenger has no channels, groups or chats yet. Add one in Messengers first.")
        }
        ChatChoices {
            objectName: "autosend-sources"
            width: parent.width
            messenger: root.wizard.platform
            model: root.wizard.sources
            isMultiple: root.wizard.takesSeveralSources
            onPicked: chat => root.wizard.toggleSource(chat)
        }
    }
}
