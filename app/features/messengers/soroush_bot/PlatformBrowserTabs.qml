import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// The tabs of a panel in which chats are added:
//
//     PlatformBrowserTabs { id: tabs; width: parent.width; labels: [App.text("جستجو", "Search"), …] }
//     StackLayout { currentIndex: tabs.currentIndex; … }
TabBar {
    id: root

    property list<string> labels

    padding: 4
    spacing: 4
    contentItem: ListView {
        implicitHeight: root.currentItem?.implicitHeight ?? 48
        model: root.contentModel
        currentIndex: root.currentIndex
        spacing: root.spacing
        orientation: ListView.Horizontal
        interactive: false
        // Keeps all tabs known to screen readers: see TabBar.
        displayMarginBeginning: width
        displayMarginEnd: width
    }
    background: Rectangle {
        radius: 12
        color: PlatformDesign.fill
    }

    Repeater {
        model: root.labels

        TabButton {
            id: tab

            required property string modelData

            implicitHeight: Math.max(48, 48 * Theme.textScale)
            text: SetupTexts.display(modelData)
            font: Theme.font(12, 700)
            icon.color: ink

            background: Rectangle {
                radius: 9
                color: tab.checked ? Theme.surfaceContainerHighest : "transparent"
                border.width: tab.checked ? 1 : 0
                border.color: Theme.outline

                Ink {
                    anchors.fill: parent
                    control: tab
                    color: tab.ink
                    radius: parent.radius
                }
            }
        }
    }
}
