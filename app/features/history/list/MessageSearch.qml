import QtQuick
import Palindorvex.Core

// The search field of the history. It searches when Enter is pressed, and not after each letter.
SearchField {
    id: root

    // The words that the list was last searched for.
    required property string search

    signal searched(string words)

    objectName: "messageSearch"
    placeholderText: App.text("جستجو در پیام‌ها", "Search messages")
    text: search
    onSearchChanged: text = search
    onAccepted: searched(text)
    // An empty field ends the search at once, without Enter.
    onTextChanged: if (!text && search) searched("")
}
