import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.Page {
    implicitWidth: Math.max(contentWidth + leftPadding + rightPadding, implicitHeaderWidth, implicitFooterWidth)
    implicitHeight: contentHeight + topPadding + bottomPadding + implicitHeaderHeight + implicitFooterHeight
    font: Theme.bodyMedium

    background: Rectangle {
        color: Theme.surface
    }
}
