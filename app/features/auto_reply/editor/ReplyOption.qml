import QtQuick
import Palindorvex.Core
import Palindorvex.AutoReply

// Something that a reply does or doesn't; green while it does, as everything that answers.
OptionLine {
    // Of the switch.
    readonly property color accent: Theme.success
}
