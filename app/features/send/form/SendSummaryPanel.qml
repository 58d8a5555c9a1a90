import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Send

// The end of the form: where the message goes, what is in its way, and the button that sends it.
Rectangle {
    id: root

    required property sendSummary summary
    property bool scheduled
    property bool busy
    // True shows a bar at the bottom of the page, false a card.
    property bool compact
    // The most height that the problems take. The rest of them scrolls.
    property real problemRoom: Infinity

    // The bar has room for the first two problems only.
    readonly property var rows: compact ? summary.rows.slice(0, 2) : summary.rows

    signal submitted
    signal deselected(var messengers)
    signal connectionWanted

    function shake() { shaking.restart(); }

    implicitHeight: column.height + 2 * column.y
    radius: compact ? 0 : 16
    color: compact ? Theme.surface : Theme.surfaceContainerHighest
    border.width: compact ? 0 : 1
    border.color: Theme.outline

    // Where the panel is scrolled, it stays in sight while a press on its button unfolds the problems.
    IntoSight {
        visible: shaking.running
        height: parent.height
    }
    Divider {
        width: parent.width
        visible: root.compact
    }
    Column {
        id: column
        x: root.compact ? Theme.gutter(root.Window.width) : 16
        y: root.compact ? 12 : 16
        width: parent.width - 2 * x

        Item {
            width: parent.width
            height: Math.max(24, recipients.height)

            AppIcon {
                id: mark
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: "chats"
                color: root.summary.hasRecipients ? Theme.primary : Theme.onSurfaceVariant
            }
            Label {
                id: recipients
                objectName: "summary-recipients"
                anchors { left: mark.right; leftMargin: 8; right: parent.right; verticalCenter: parent.verticalCenter }
                text: root.summary.recipients
                font: Theme.font(14, 700)
                color: root.summary.hasRecipients ? Theme.onSurface : Theme.onSurfaceVariant
                wrapMode: Text.Wrap
                maximumLineCount: 2
                elide: Text.ElideRight
                onTextChanged: fade.restart()

                NumberAnimation on opacity {
                    id: fade
                    running: false
                    from: 0
                    to: 1
                    duration: Theme.duration(150)
                }
            }
        }
        Item {
            id: problems

            readonly property real swing: shaking.running ? Math.sin(6 * Math.PI * shaking.progress) * 6 * (1 - shaking.progress) : 0

            width: parent.width
            height: root.rows.length ? scroller.height + 10 : 0
            clip: height !== scroller.height + 10
            transform: Translate { x: problems.swing }

            Behavior on height {
                SoftAnimation { }
            }
            Flickable {
                id: scroller
                y: 10
                width: parent.width
                height: Math.min(list.height, root.problemRoom)
                contentHeight: list.height
                clip: interactive
                interactive: contentHeight > height
                ScrollBar.vertical: ScrollBar { }


                Column {
                    id: list
                    width: parent.width
                    spacing: 8

                    Repeater {
                        model: root.rows

                        SummaryProblem {
                            required property summaryRow modelData

                            width: list.width
                            row: modelData
                            onDeselected: root.deselected(row.removable)
                            onConnectionWanted: root.connectionWanted()
                        }
                    }
                }
            }
        }
        Item {
            width: 1
            height: 12
        }
        AppGradientButton {
            objectName: "send-submit"
            width: parent.width
            minimumHeight: 48
            busy: root.busy
            icon.name: root.scheduled ? "clock" : "send"
            text: root.summary.action
            Accessible.name: busy ? App.text("در حال ارسال…", "Sending…") : text
            onClicked: root.submitted()
        }
    }
    NumberAnimation {
        id: shaking

        property real progress

        target: shaking
        property: "progress"
        from: 0
        to: 1
        duration: Theme.duration(420)
    }
}
