import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.Pane {
    implicitWidth: contentWidth + leftPadding + rightPadding
    implicitHeight: contentHeight + topPadding + bottomPadding
    padding: 16
    font: Theme.bodyMedium

    background: Rectangle {
        color: Theme.surface
    }
}
