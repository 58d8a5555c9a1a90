import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.Popup {
    // What a screen reader calls it; otherwise it has the name of what opens it.
    property string title

    implicitWidth: contentWidth + leftPadding + rightPadding
    implicitHeight: contentHeight + topPadding + bottomPadding
    padding: 12
    margins: 8
    font: Theme.bodyMedium

    onAboutToShow: contentItem.parent.Accessible.name = title || (parent?.text ?? "")
    // Qt gives it the keyboard only once it has opened, and what is typed until then is lost.
    onVisibleChanged: if (visible && focus) forceActiveFocus()
    enter: Appear { }
    exit: Disappear { }

    background: PopupSurface { }
    T.Overlay.modal: Scrim { }
}
