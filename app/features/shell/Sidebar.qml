import QtQuick
import Palindorvex.Core
import Palindorvex.Shell

// The sidebar with all destinations, and below them the product's links and version.
Rectangle {
    id: root

    // Whether the sidebar stands in the drawer, where it has a header with a button that closes it.
    property bool isDrawer
    // Whether the footer stays in sight while the destinations scroll.
    readonly property bool hasFixedFooter: height - (isDrawer ? head.height : 0) >= 600

    signal navigated

    implicitWidth: 264
    color: Theme.surfaceContainerHighest

    SidebarHead {
        id: head
        width: parent.width
        visible: root.isDrawer
        onClosed: root.navigated()
    }
    NavScroll {
        id: view
        anchors { left: parent.left; right: parent.right; rightMargin: 1; top: head.visible ? head.bottom : parent.top; bottom: fixedFooter.top }
        contentHeight: content.height

        Column {
            id: content
            width: parent.width
            topPadding: root.isDrawer ? 8 : 16
            spacing: 4

            SidebarList {
                x: 12
                width: parent.width - 24
                isLaidOut: view.height
                onNavigated: root.navigated()
            }
            Loader {
                width: parent.width
                active: !root.hasFixedFooter
                visible: active
                sourceComponent: footer
            }
        }
    }
    Loader {
        id: fixedFooter
        anchors { left: parent.left; right: parent.right; rightMargin: 1; bottom: parent.bottom }
        // An emptied Loader keeps the height of its last item.
        height: item?.implicitHeight ?? 0
        active: root.hasFixedFooter
        sourceComponent: footer
    }
    Component {
        id: footer
        SidebarFooter { }
    }
    Divider {
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        vertical: true
    }
}
