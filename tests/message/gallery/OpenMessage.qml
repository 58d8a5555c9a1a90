import QtQuick
import Palindorvex.Core
import Palindorvex.Message

// The message that is open, as its details show it.
Item {
    id: root

    readonly property MessageController messages: App.watch(root, "messageControllerProvider")

    DeliveryStatusRefresh {
        width: parent.width
        messages: root.messages.state.hasItem ? [root.messages.state.item] : []
        extraIds: [7]
    }
}
