import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A small explanation below a line of a messenger's panel: PanelNote { width: parent.width; text: … }
Label {
    visible: text
    font: Theme.font(12)
    color: Theme.onSurfaceVariant
    lineHeight: 1.2
    wrapMode: Text.Wrap
}
