import QtQuick
import Palindorvex.Core

// Searches when it is asked to, by the Enter key, and not letter by letter.
SearchField {
    id: root

    // What the list was last searched for.
    required property string search

    signal searched(string words)

    objectName: "messageSearch"
    placeholderText: App.text("جستجو در پیام‌ها", "Search messages")
    text: search
    onSearchChanged: text = search
    onAccepted: searched(text)
    // Emptied, by its button or letter by letter, it searches no more.
    onTextChanged: if (!text && search) searched("")
}
