import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// What to know about a bot, in small words: BotNote { width: parent.width; text: … }
Label {
    visible: text
    font: Theme.font(12)
    color: Theme.onSurfaceVariant
    lineHeight: 1.2
    wrapMode: Text.Wrap
}
