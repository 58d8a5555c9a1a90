import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The page that follows the form: what became of the message, in the middle, and the ways onward.
Flickable {
    id: root

    property string icon
    property color tint: Theme.primary
    property string title
    property string subtitle
    // Whether moving dots stand in place of the icon.
    property bool isMoving
    // The item whose buttons the user presses. It stays where it is when something above it or below it comes
    // or goes.
    property Item steady
    default property alias content: body.data

    readonly property real room: height - PageInsets.bottom
    // The height at which the `steady` item stays: where it would stand between the usual words and buttons.
    readonly property real line: Math.round((room + 120 - (steady?.height ?? 0)) / 2)

    contentHeight: Math.max(height, column.y + column.height + PageInsets.bottom)
    boundsBehavior: Flickable.StopAtBounds
    ScrollBar.vertical: ScrollBar { }

    Column {
        id: column
        anchors.horizontalCenter: parent.horizontalCenter
        y: Math.max(0, root.steady?.visible ? root.line - body.y - root.steady.y : Math.round((root.room - height) / 2))
        width: Math.min(560, root.width - 2 * Theme.gutter(Window.width))
        topPadding: 24
        bottomPadding: 24
        spacing: 20

        Column {
            width: parent.width
            spacing: 8
            Accessible.role: Accessible.AlertMessage
            Accessible.name: root.title + ". " + root.subtitle

            Rectangle {
                id: badge
                anchors.horizontalCenter: parent.horizontalCenter
                width: 88
                height: 88
                radius: 44
                color: Theme.alpha(root.tint, Theme.dark ? 36 : 22)

                BouncingDots {
                    anchors.centerIn: parent
                    visible: root.isMoving
                    size: 11
                    color: root.tint
                }
                AppIcon {
                    anchors.centerIn: parent
                    visible: !root.isMoving
                    icon: root.icon
                    size: 42
                    color: root.tint
                    onIconChanged: swap.restart()

                    NumberAnimation on scale {
                        id: swap
                        from: 0.4
                        to: 1
                        duration: Theme.duration(250)
                        easing.type: Easing.OutBack
                    }
                }
            }
            Item {
                width: 1
                height: 4
            }
            Label {
                objectName: "outcome-title"
                width: parent.width
                text: root.title
                font: Theme.font(22, 800)
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
            Label {
                objectName: "outcome-subtitle"
                width: parent.width
                visible: text
                text: root.subtitle
                color: Theme.onSurfaceVariant
                lineHeight: 1.2
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
        }
        Column {
            id: body
            width: parent.width
            spacing: 16
        }
    }
}
