import QtQuick
import Palindorvex.Core

// The item for every text on a page. It stands at the reading start, never takes its text for markup, and is
// read aloud. Qt's own label costs more and loses the role of a heading.
ReadingText {
    font: Theme.bodyMedium
    color: Theme.onSurface
    linkColor: Theme.primary
    textFormat: Text.PlainText
    horizontalAlignment: Text.AlignLeft
    Accessible.role: Accessible.StaticText
    Accessible.name: readAloud
}
