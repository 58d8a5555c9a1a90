import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// Shows what the AI has changed in the form, to keep it or to take it back.
Rectangle {
    id: root

    required property NewsWatchForm form
    // The last suggestion. It stays in sight while this box folds away.
    property newsAiChange change

    readonly property string heading: change.isEmpty ? App.text("چیز تازه‌ای برای اضافه کردن پیدا نکرد. کلیدواژه‌هات کافیه.", "Nothing new to add. Your keywords already cover it.") : App.text("هوش مصنوعی اینا رو اضافه کرد", "The AI added these")

    objectName: "news-ai-result"
    implicitHeight: column.height + 24
    radius: 12
    color: Theme.surface
    border.width: 1
    border.color: Theme.outline
    Accessible.role: Accessible.AlertMessage
    Accessible.name: [heading].concat(change.keywords, change.excluded).join("، ")

    Binding on change {
        when: root.form.hasSuggestion
        value: root.form.suggestion
        restoreMode: Binding.RestoreNone
    }

    component Words: Flow {
        id: line

        property string label
        property color tint
        property alias words: chips.model

        width: parent.width
        visible: words.length
        spacing: 6

        Label {
            height: 24
            text: line.label + ":"
            font: Theme.font(12, 800)
            color: Theme.readable(line.tint)
            verticalAlignment: Text.AlignVCenter
        }
        Repeater {
            id: chips

            WatchWord {
                tint: line.tint
            }
        }
    }
    component Fact: Label {
        width: parent.width
        visible: text
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
    }

    Column {
        id: column
        x: 12
        y: 12
        width: parent.width - 24
        spacing: 8

        Item {
            width: parent.width
            height: title.height

            AppIcon {
                id: sign
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: root.change.isEmpty ? "info" : "checkCircle"
                size: 18
                color: root.change.isEmpty ? Theme.onSurfaceVariant : Theme.success
            }
            Label {
                id: title
                anchors { left: sign.right; leftMargin: 8; right: parent.right }
                text: root.heading
                font: Theme.font(14, 800)
                color: root.change.isEmpty ? Theme.onSurfaceVariant : Theme.onSurface
                wrapMode: Text.Wrap
            }
        }
        Words {
            label: App.text("کلیدواژه", "Keywords")
            tint: Theme.primary
            words: root.change.keywords
        }
        Words {
            label: App.text("رد", "Skip")
            tint: Theme.error
            words: root.change.excluded
        }
        Fact {
            text: root.change.title && App.text("اسم پایش: ", "Name: ") + root.change.title
        }
        Fact {
            text: root.change.exactWords ? App.text("«فقط کلمه‌ی کامل» رو روشن کرد", "Turned on \"Whole words only\"") : ""
        }
        Row {
            anchors.right: parent.right
            spacing: 8

            Button {
                objectName: "news-ai-undo"
                visible: !root.change.isEmpty
                flat: true
                icon.name: "undo_rounded"
                text: App.text("برگردون", "Undo")
                onClicked: root.form.undoSuggestion()
            }
            Button {
                objectName: "news-ai-keep"
                tonal: true
                text: root.change.isEmpty ? App.text("باشه", "OK") : App.text("خوبه", "Keep")
                onClicked: root.form.keepSuggestion()
            }
        }
    }
}
