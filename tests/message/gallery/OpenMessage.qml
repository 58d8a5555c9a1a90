import QtQuick
import Palindorvex.Core
import Palindorvex.Message

// The message that is open, as its details show it.
Item {
    id: root

    required property MessageController messages

    DeliveryStatusRefresh {
        width: parent.width
        messages: root.messages.hasItem ? [root.messages.item] : []
        extraIds: [7]
    }
}
