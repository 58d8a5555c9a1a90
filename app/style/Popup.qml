import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.Popup {
    implicitWidth: contentWidth + leftPadding + rightPadding
    implicitHeight: contentHeight + topPadding + bottomPadding
    padding: 12
    margins: 8
    font: Theme.bodyMedium

    enter: Appear { }
    exit: Disappear { }

    background: PopupSurface { }
    T.Overlay.modal: Scrim { }
}
