import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// The cards of all rules side by side, and one to make a further rule.
Column {
    id: root

    required property AutosendController autosend

    readonly property real usualWidth: Math.max(140, Math.min(184, (width - 24) / 2.35))
    // The width at which all cards have room beside each other.
    readonly property real sharedWidth: (width - 12 * strip.count) / (strip.count + 1)
    readonly property real cardWidth: sharedWidth < 160 ? usualWidth : Math.min(usualWidth, sharedWidth)

    spacing: 12

    Row {
        anchors.left: parent.left
        spacing: 8

        Label {
            anchors.verticalCenter: parent.verticalCenter
            text: App.text("ارسال‌های خودکارت", "Your auto-sends")
            font: Theme.font(14, 900)
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Chip {
            text: root.autosend.room.count
            color: Theme.surfaceContainerHigh
            ink: Theme.onSurfaceVariant
        }
    }
    ListView {
        id: strip

        function show(rule) {
            forceLayout();
            if (contentWidth > width)
                positionViewAtIndex(rule, ListView.Center);
        }

        objectName: "autosend-switcher"
        width: parent.width
        height: 132
        orientation: ListView.Horizontal
        spacing: 12
        model: root.autosend.rules
        boundsBehavior: Flickable.StopAtBounds
        cacheBuffer: 2000
        ScrollBar.horizontal: ScrollBar { transform: Translate { y: 14 } }

        delegate: RuleCard {
            width: root.cardWidth
            height: strip.height
            onClicked: root.autosend.select(row.id)
            // Scrolls to the shown rule at the start, and when the cards change their width.
            onWidthChanged: if (row.isShown) Qt.callLater(strip.show, index)
        }
        footer: Item {
            width: root.cardWidth + 12
            height: strip.height

            NewRuleCard {
                anchors.right: parent.right
                width: root.cardWidth
                height: parent.height
                room: root.autosend.room
                isNew: root.autosend.offersSecondRule
                onClicked: root.autosend.startNew()
            }
        }
    }
}
