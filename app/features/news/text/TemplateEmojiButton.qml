import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Editor

// Offers the few emoji that are useful in news messages.
ToolbarButton {
    id: root

    required property RichTextField field

    objectName: "news-emoji"
    implicitWidth: 34
    implicitHeight: 34
    text: App.text("شکلک", "Emoji")
    onClicked: {
        // As in the EmojiButton of other texts, letters go on into the text unless the keys have led here.
        if (!visualFocus)
            field.forceActiveFocus();
        menu.focus = visualFocus;
        menu.open();
    }

    contentItem: Text {
        text: "😊"
        font: Theme.font(18)
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
    }

    Popup {
        id: menu

        signal picked(string emoji)

        x: root.mirrored ? root.width - width : 0
        y: root.height + 4
        width: 264
        padding: 8
        margins: 8
        onPicked: emoji => {
            root.field.controller.insertAtCursor(emoji);
            close();
        }
        onAboutToHide: root.field.forceActiveFocus()

        contentItem: Flow {
            Repeater {
                model: ["📰", "🔴", "🟢", "⚡", "📢", "🔗", "🕒", "🗓", "📍", "🌐", "✅", "⚠️", "❗", "💬", "📊", "💰", "🏛", "⚽", "🎬", "🔥"]

                ToolbarButton {
                    required property string modelData

                    implicitWidth: 35
                    implicitHeight: 35
                    Accessible.name: modelData
                    onClicked: menu.picked(modelData)

                    contentItem: Text {
                        text: parent.modelData
                        font: Theme.font(22)
                        horizontalAlignment: Text.AlignHCenter
                        verticalAlignment: Text.AlignVCenter
                    }
                }
            }
        }
    }
}
