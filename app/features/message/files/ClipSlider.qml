import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// Shows and changes the position in a clip, from left to right in both reading directions.
Slider {
    required property ClipPlayer player

    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true
    objectName: "clip-position"
    enabled: player.duration
    to: Math.max(1, player.duration)
    value: player.duration ? player.position : 0
    Accessible.name: App.text("جای پخش", "Position")
    onMoved: pressed ? player.scrub(value) : player.seek(value)
    onPressedChanged: if (!pressed) player.seek(value)
}
