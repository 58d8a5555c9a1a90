import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// What a button opens: a panel below it, or a sheet in a window that is too narrow for one.
//
//     ToolButton { onClicked: menu.toggle()
//         Dropdown { id: menu; content: Column { … } } }
Item {
    id: root

    default property Component content
    property real panelWidth: 320

    readonly property var opened: [panel.made, sheet.made].find(one => one?.visible) ?? null
    readonly property bool isOpen: !!opened
    readonly property bool isSheet: Window.width < 600
    // The greatest height that the content may have. It leaves room around a panel, and keeps the page in sight
    // behind a sheet.
    readonly property real available: isSheet ? 0.85 * Window.height - 24 : Window.height - 100

    property var pending

    function toggle() {
        opened ? opened.close() : isSheet ? sheet.open() : panel.open();
    }
    // Runs the action once nothing covers the page any more.
    function closeThen(action) {
        pending = action;
    }

    anchors.fill: parent
    onPendingChanged: if (pending) toggle()
    onIsSheetChanged: if (opened) {
        opened.close();
        isSheet ? sheet.open() : panel.open();
    }

    OnDemand {
        id: panel

        Popup {
            // The item that had the keyboard before the panel opened, and gets it back.
            property Item former

            parent: root
            focus: true
            title: root.parent?.text ?? ""
            x: mirrored ? 0 : root.width - width
            y: root.height + 8
            width: root.panelWidth
            padding: 1
            onAboutToShow: former = root.Window.activeFocusItem
            onAboutToHide: if (activeFocus) former?.forceActiveFocus()
            transformOrigin: mirrored ? Popup.TopLeft : Popup.TopRight
            closePolicy: Popup.CloseOnEscape | Popup.CloseOnPressOutsideParent
            onClosed: if (root.pending) root.pending = void root.pending()

            background: Rectangle {
                radius: 20
                color: Theme.surfaceContainerHighest
                border.width: 1
                border.color: Theme.outline

                SoftShadow {
                    anchors.fill: parent
                    z: -1
                    blur: 40
                    offset: 16
                    color: Theme.alpha("black", Theme.dark ? 102 : 30)
                }
            }
            contentItem: Loader {
                active: panel.made?.visible ?? false
                sourceComponent: root.content
            }
        }
    }
    OnDemand {
        id: sheet

        Sheet {
            title: root.parent?.text ?? ""
            header: null
            leftPadding: 0
            rightPadding: 0
            topPadding: 16
            bottomPadding: 8
            onClosed: if (root.pending) root.pending = void root.pending()

            Loader {
                width: parent.width
                active: sheet.made?.visible ?? false
                sourceComponent: root.content
            }
        }
    }
}
