import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.Popup {
    // The popup's name for a screen reader. Without one, it has the name of the button that opens it.
    property string title

    implicitWidth: contentWidth + leftPadding + rightPadding
    implicitHeight: contentHeight + topPadding + bottomPadding
    padding: 12
    margins: 8
    font: Theme.bodyMedium

    onAboutToShow: contentItem.parent.Accessible.name = title || (parent?.text ?? "")
    enter: Appear { }
    exit: Disappear { }

    background: PopupSurface { }
    T.Overlay.modal: Scrim { }
}
