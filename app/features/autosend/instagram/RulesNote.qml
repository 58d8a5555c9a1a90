import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A small text that explains the rule above it.
Label {
    width: parent?.width ?? 0
    visible: text
    font: Theme.bodySmall
    color: Theme.onSurfaceVariant
    lineHeight: 1.3
    wrapMode: Text.Wrap
}
