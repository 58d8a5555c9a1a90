import QtQuick
import Palindorvex.Core

// A switch for something that a rule does. It is green while it is on, as is everything in this feature that answers.
OptionLine {
    // SwitchTrack paints the switch in this colour while it is on.
    readonly property color accent: Theme.success
}
