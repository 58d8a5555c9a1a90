import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// A dialog in the middle of the window, over everything else. It is as wide as `maximumWidth` allows, and its
// texts wrap.
T.Dialog {
    id: control

    property real maximumWidth: 400
    // The room in the window. It is 0 while the page is in no window, because there is no overlay then.
    readonly property real roomWidth: parent?.width ?? 0
    readonly property real roomHeight: parent?.height ?? 0

    parent: T.Overlay.overlay
    x: Math.round((roomWidth - width) / 2)
    y: Math.round((roomHeight - height) / 2)
    implicitWidth: Math.min(maximumWidth, roomWidth - 2 * margins)
    implicitHeight: Math.min(roomHeight - 2 * margins, contentHeight + topPadding + bottomPadding + implicitHeaderHeight + implicitFooterHeight)
    margins: 24
    padding: 24
    topPadding: title ? 12 : 24
    bottomPadding: footer && footer.visible ? 8 : 24
    font: Theme.bodyMedium
    modal: true
    focus: true

    // Tab follows the order in which the parts are added, and Qt adds the content last. So the footer is added
    // again behind it, and then the header, whose button closes the dialog: whoever has written comes to the
    // button that saves first.
    onAboutToShow: {
        for (const part of [footer, header]) {
            if (!part)
                continue;
            part.parent = null;
            part.parent = contentItem.parent;
        }
    }

    enter: Transition {
        NumberAnimation { property: "opacity"; from: 0; to: 1; duration: Theme.duration(150) }
        NumberAnimation { property: "scale"; from: 0.96; to: 1; duration: Theme.duration(200); easing.type: Easing.OutCubic }
    }
    exit: Disappear { }

    header: Label {
        visible: control.title
        text: control.title
        font: Theme.font(18, 700)
        wrapMode: Text.Wrap
        topPadding: 24
        leftPadding: 24
        rightPadding: 24
        Accessible.role: Accessible.Heading
    }
    footer: DialogButtonBox {
        visible: count > 0
    }
    background: PopupSurface {
        radius: 20
    }
    T.Overlay.modal: Scrim { }
}
