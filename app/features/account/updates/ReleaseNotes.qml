import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The points of a version's release notes; a long list scrolls inside.
Rectangle {
    id: root

    property list<string> points

    // In a low window the notes are lower, so that the buttons below them stay in sight.
    height: Math.min(220, column.height + 24, Math.max(96, Window.height - 460))
    radius: 12
    color: Theme.surface
    border.color: Theme.outline

    Flickable {
        anchors.fill: parent
        anchors.margins: 1
        contentHeight: column.height + 22
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        ScrollBar.vertical: ScrollBar { }

        Column {
            id: column
            x: 15
            y: 11
            width: parent.width - 30
            spacing: 6

            Label {
                width: parent.width
                bottomPadding: 2
                text: App.text("چی تازه‌ست", "What's new")
                font: Theme.font(14, 800)
            }
            Repeater {
                model: root.points

                Item {
                    required property string modelData

                    width: column.width
                    height: point.height

                    AppIcon {
                        anchors.left: parent.left
                        y: 2
                        icon: "check"
                        size: 16
                        color: Theme.primary
                    }
                    Label {
                        id: point
                        anchors.left: parent.left
                        anchors.leftMargin: 24
                        anchors.right: parent.right
                        text: parent.modelData
                        font: Theme.bodySmall
                        lineHeight: 1.2
                        wrapMode: Text.Wrap
                    }
                }
            }
        }
    }
}
