import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.TabBar {
    id: control

    implicitWidth: contentWidth + leftPadding + rightPadding
    implicitHeight: contentHeight + topPadding + bottomPadding
    spacing: 4

    contentItem: ListView {
        model: control.contentModel
        currentIndex: control.currentIndex
        spacing: control.spacing
        orientation: ListView.Horizontal
        // In Qt 6.8, a tab that was out of sight for a moment stays hidden from screen readers. In these margins,
        // all tabs count as in sight.
        displayMarginBeginning: width
        displayMarginEnd: width
        boundsBehavior: Flickable.StopAtBounds
        flickableDirection: Flickable.AutoFlickIfNeeded
        highlightMoveDuration: Theme.duration(250)
        highlightRangeMode: ListView.ApplyRange
        preferredHighlightBegin: 40
        preferredHighlightEnd: width - 40
        highlight: Item {
            z: 2
            Rectangle {
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; leftMargin: 12; rightMargin: 12 }
                height: 3
                radius: 1.5
                color: Theme.primary
            }
        }
    }
    background: Item {
        Divider {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        }
    }
}
