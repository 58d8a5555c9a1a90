import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The introduction below a step's title: StepLead { width: parent.width; text: … }
Label {
    font: Theme.font(13.5)
    color: Theme.onSurfaceVariant
    lineHeight: 1.25
    wrapMode: Text.Wrap
}
