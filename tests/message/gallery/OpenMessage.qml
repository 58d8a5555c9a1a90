import QtQuick
import Palindorvex.Core
import Palindorvex.Message

// The question after a message's delivery, as on the message's own page.
Item {
    id: root

    required property MessageController messages

    DeliveryStatusRefresh {
        width: parent.width
        messages: root.messages.item.id ? [root.messages.item] : []
        extraIds: [7]
    }
}
