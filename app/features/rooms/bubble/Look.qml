pragma Singleton

import QtQuick
import Palindorvex.Core
import Palindorvex.Rooms

// The colours of delivery states and banners in a conversation.
QtObject {
    readonly property color faint: Theme.alpha(Theme.onSurface, 110)
    readonly property color partial: "#F97316"
    readonly property color cancelled: "#9E9E9E"
    // The colour of each DeliveryState, in the order of that enumeration.
    readonly property var tints: [faint, faint, ChatTokens.success, ChatTokens.success, partial, ChatTokens.danger,
                                  ChatTokens.warning, cancelled, faint]
    // The colour of each BubbleBanner.Tone, in the order of that enumeration.
    readonly property var tones: [Theme.alpha(Theme.onSurface, 150), ChatTokens.warning, ChatTokens.danger]

    function tint(deliveryState: int): color { return tints[deliveryState] }
}
