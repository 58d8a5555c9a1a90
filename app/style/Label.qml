import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// Every text: it stands at the reading start and never takes what it shows for markup.
T.Label {
    font: Theme.bodyMedium
    color: Theme.onSurface
    linkColor: Theme.primary
    textFormat: Text.PlainText
    horizontalAlignment: Text.AlignLeft
}
