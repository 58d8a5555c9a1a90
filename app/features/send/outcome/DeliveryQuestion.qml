import QtQuick
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Send

// Lets the user ask what became of the message. The button shows at once when a result is still open, and
// otherwise only when the message has not loaded by itself after a moment.
DeliveryStatusRefresh {
    id: root

    required property SendingOutcome outcome
    readonly property bool isRevealed: outcome.isOpen || !waiting.running

    messages: outcome.tracked
    extraIds: outcome.unloaded
    explained: true
    opacity: isRevealed ? 1 : 0

    Behavior on opacity {
        NumberAnimation { duration: Theme.duration(250) }
    }
    Timer {
        id: waiting
        running: true
        interval: 1200
    }
}
