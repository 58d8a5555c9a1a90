import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// The options that say which kinds of posts a rule sends, and whether it sends only their texts.
Column {
    id: root

    required property AutosendOptions options

    spacing: 12

    Label {
        width: parent.width
        text: App.text("نوع‌هایی که تیک دارن ارسال می‌شن. نوعی که خاموش باشه کلاً ارسال نمی‌شه، حداقل یه نوع باید روشن بمونه.", "Ticked types are sent. A type that's off isn't sent at all, with or without a caption. “Text” means posts with only writing. At least one type stays on.")
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        lineHeight: 1.25
        wrapMode: Text.Wrap
    }
    Chip {
        anchors.left: parent.left
        text: root.options.typeCount
        ink: Theme.primary
    }
    Grid {
        id: grid

        readonly property real share: (width - (columns - 1) * spacing) / columns

        width: parent.width
        columns: width >= 300 ? 4 : 3
        spacing: 8

        // The model is a number, since a new list would make all tiles anew, and the pressed one would lose the
        // keyboard.
        Repeater {
            model: root.options.types.length

            TypeTile {
                required property int index

                width: grid.share
                tile: root.options.types[index]
                onClicked: root.options.toggleType(tile.type)
            }
        }
    }
    Divider {
        width: parent.width
    }
    OptionLine {
        objectName: "autosend-text-only"
        width: parent.width
        icon.name: "notes_rounded"
        text: App.text("فقط متن پست‌ها رو بفرست", "Send only the text")
        explanation: App.text("از پست‌های نوع‌هایی که روشنن، فقط متن یا کپشن ارسال می‌شه و عکس، ویدیو یا فایلشون نه. پستی که متن یا کپشن نداشته باشه، ارسال نمی‌شه.", "For the types that are on, only the post's text or caption is sent, not its photo, video or file. A post without text or a caption isn't sent.")
        value: root.options.textOnly
        onPicked: value => root.options.textOnly = value
    }
}
