import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Replaces the text of a field by the text in the clipboard, without the blanks around it.
//
//     PlatformPasteButton { field: link; onPasted: page.search() }
Button {
    id: root

    required property TextField field

    signal pasted(string text)

    function paste(text: string) {
        if (!text)
            return;
        field.text = text;
        field.cursorPosition = field.length;
        // The field gets the keyboard, so that Enter accepts what was pasted.
        field.forceActiveFocus();
        pasted(text);
    }

    implicitHeight: 36
    flat: true
    horizontalPadding: 10
    icon { name: "content_paste_rounded"; width: 16; height: 16 }
    text: App.text("چسباندن", "Paste")
    onClicked: paste(CodeText.copied())
}
