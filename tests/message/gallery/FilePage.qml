import QtQuick
import Palindorvex.Core
import Palindorvex.Message

// The file of a sent message, as its page shows it.
Item {
    id: root

    required property MessageController messages

    FilePreviewWidget {
        messages: root.messages
        x: 16
        y: 16
        width: Math.min(560, parent.width - 32)
    }
}
