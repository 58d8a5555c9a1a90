import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.Menu {
    id: control

    implicitWidth: Math.max(180, contentWidth + leftPadding + rightPadding)
    implicitHeight: contentItem.implicitHeight + topPadding + bottomPadding
    padding: 6
    margins: 8
    overlap: 4
    font: Theme.bodyMedium

    // Without a title, the menu has the name of the button that opens it.
    onAboutToShow: contentItem.parent.Accessible.name = title || (parent?.text ?? "")
    enter: Appear { }
    exit: Disappear { }

    delegate: MenuItem { }
    contentItem: ListView {
        // The list knows its contentHeight only after the first frame. Until then, a menu that opens above
        // its button would lie under the pointer, and keep the entry there highlighted.
        implicitHeight: Array.from({ length: control.count }, (_, index) => control.itemAt(index).implicitHeight).reduce((sum, height) => sum + height, 0)
        // The menu is as wide as its widest entry.
        implicitWidth: contentItem.childrenRect.width
        model: control.contentModel
        interactive: Window.window ? implicitHeight + control.topPadding + control.bottomPadding > Window.window.height : false
        clip: interactive
        currentIndex: control.currentIndex
        T.ScrollBar.vertical: ScrollBar { }
    }
    background: PopupSurface { }
    T.Overlay.modal: Scrim { }
}
