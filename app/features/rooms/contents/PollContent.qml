import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// A poll as it was sent, without results: only the messengers know the answers.
Item {
    id: root

    required property bubbleRow row

    readonly property pollRow poll: Specials.poll(row.message)
    readonly property color tone: "#8B5CF6"

    implicitWidth: ChatTokens.maxBubbleWidth(Window.width)
    implicitHeight: lines.height + 8

    Rectangle {
        anchors { fill: parent; margins: 4 }
        radius: 14
        color: Theme.alpha(root.tone, 16)
    }
    Column {
        id: lines
        x: 16
        y: 4
        width: parent.width - 32
        topPadding: 12
        bottomPadding: 4

        Row {
            anchors.left: parent.left
            spacing: 6

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "bar_chart_rounded"
                size: 15
                color: root.tone
            }
            Label {
                text: App.text("نظرسنجی", "Poll")
                font: Theme.font(11, 700)
                color: root.tone
                Accessible.ignored: true
            }
            ChatLabel {
                leftPadding: 2
                visible: root.poll.isMultiple
                look: ChatTokens.meta
                text: App.text("چند پاسخ", "Several answers")
            }
        }
        Label {
            width: parent.width
            topPadding: 8
            bottomPadding: 10
            text: root.poll.question
            isWritten: true
            font: Theme.font(14, 700)
            wrapMode: Text.Wrap
            Accessible.ignored: true
        }
        Repeater {
            model: root.poll.options

            delegate: Column {
                required property string modelData

                width: lines.width
                spacing: 4
                bottomPadding: 8

                Label {
                    width: parent.width
                    text: parent.modelData
                    isWritten: true
                    font: Theme.font(12.5)
                    maximumLineCount: 2
                    wrapMode: Text.Wrap
                    elide: Text.ElideRight
                }
                Rectangle {
                    width: parent.width
                    height: 4
                    radius: 3
                    color: Theme.alpha(root.tone, 30)
                }
            }
        }
    }
}
