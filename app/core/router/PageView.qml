import QtQuick
import Palindorvex.Core

// Shows the open pages of one navigator over each other, and moves them in and out.
Item {
    id: root

    required property PageModel pages
    property RoutePage topPage

    Repeater {
        model: root.pages
        delegate: RoutePage {
            id: page
            width: root.width
            height: root.height
            // Covered pages keep their state and cost nothing.
            visible: isTop || !root.topPage?.isSettled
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
}
