import QtQuick.Controls

// A message to the support. The next one may be begun while it is sent: what has gone out is taken from
// before that, and the caret stays where somebody writes.
TextArea {
    // As the controller has it.
    required property string message

    onMessageChanged: {
        if (text === message)
            return;
        const behind = length - cursorPosition;
        text = message;
        cursorPosition = Math.max(0, length - behind);
    }
}
