import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.Menu {
    id: control

    implicitWidth: Math.max(180, contentWidth + leftPadding + rightPadding)
    implicitHeight: contentHeight + topPadding + bottomPadding
    padding: 6
    margins: 8
    overlap: 4
    font: Theme.bodyMedium

    // It has the name of what opens it.
    onAboutToShow: contentItem.parent.Accessible.name = title || (parent?.text ?? "")
    // Qt gives it the keyboard only once it has opened, and what is typed until then is lost.
    onVisibleChanged: if (visible && focus) forceActiveFocus()
    enter: Appear { }
    exit: Disappear { }

    delegate: MenuItem { }
    contentItem: ListView {
        implicitHeight: contentHeight
        // As wide as the widest item.
        implicitWidth: contentItem.childrenRect.width
        model: control.contentModel
        interactive: Window.window ? contentHeight + control.topPadding + control.bottomPadding > Window.window.height : false
        clip: interactive
        currentIndex: control.currentIndex
        T.ScrollBar.vertical: ScrollBar { }
    }
    background: PopupSurface { }
    T.Overlay.modal: Scrim { }
}
