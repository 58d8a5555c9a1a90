import QtQuick
import Palindorvex.Core

// Every text: it stands at the reading start, never takes what it shows for markup, and is read aloud. Qt's
// own label costs more and loses the role of a heading.
ReadingText {
    font: Theme.bodyMedium
    color: Theme.onSurface
    linkColor: Theme.primary
    textFormat: Text.PlainText
    horizontalAlignment: Text.AlignLeft
    Accessible.role: Accessible.StaticText
    Accessible.name: readAloud
}
