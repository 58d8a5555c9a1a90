import QtQuick
import Palindorvex.Core

// Shows the open pages of one navigator over each other, and moves them in and out.
Item {
    id: root

    required property PageModel pages
    property RoutePage topPage
    // Whether the top page is ready to be seen.
    readonly property bool isReady: topPage?.isReady ?? false
    // Whether no page has been in sight yet.
    property bool isEmpty: true

    Repeater {
        model: root.pages
        delegate: RoutePage {
            id: page
            width: root.width
            height: root.height
            wanted: root.topPage
            isFirst: root.isEmpty
            onIsSettledChanged: root.isEmpty = false
            onGone: pageId => root.pages.close(pageId)

            Binding {
                target: root
                property: "topPage"
                value: page
                when: page.isTop && page.isOpen
                restoreMode: Binding.RestoreNone
            }
        }
    }
    // Takes the presses while the new page can't be seen yet and the old one is on its way out. The mouse's
    // "back" button is left to the frame around them.
    MouseArea {
        anchors.fill: parent
        visible: !root.isReady
        acceptedButtons: Qt.AllButtons & ~Qt.BackButton
        hoverEnabled: true
        onWheel: wheel => wheel.accepted = true
    }
}
