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
    // Qt gives a popup the keyboard only once it has opened, and what is typed until then would be lost.
    onVisibleChanged: if (visible && focus) forceActiveFocus()
    enter: Appear { }
    exit: Disappear { }

    background: PopupSurface { }
    T.Overlay.modal: Scrim { }
}
