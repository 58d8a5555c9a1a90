import QtQuick.Controls

// The field for a message to the support staff. The next message may be begun while this one is sent:
// the sent text then goes from the front, and the caret stays where somebody writes.
TextArea {
    // The text as the controller holds it.
    required property string message

    onMessageChanged: {
        if (text === message)
            return;
        const behind = length - cursorPosition;
        text = message;
        cursorPosition = Math.max(0, length - behind);
    }
}
