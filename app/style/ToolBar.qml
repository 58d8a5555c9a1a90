import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.ToolBar {
    implicitWidth: contentWidth + leftPadding + rightPadding
    implicitHeight: Math.max(56, contentHeight + topPadding + bottomPadding)
    horizontalPadding: 8
    font: Theme.font(16, 700)

    background: Rectangle {
        color: Theme.surface
    }
}
