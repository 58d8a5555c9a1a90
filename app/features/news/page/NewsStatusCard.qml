import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// Tells whether any watch is on, and how many agencies are read.
GradientBox {
    id: root

    required property NewsController news

    readonly property bool isRunning: news.isRunning

    implicitHeight: Math.max(mark.height, texts.height) + 40
    radius: 20
    from: isRunning ? Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(Theme.success, 20)) : Theme.surfaceContainerHigh
    to: Theme.surfaceContainerHighest

    Rectangle {
        anchors.fill: parent
        radius: 20
        color: "transparent"
        border.width: 1
        border.color: root.isRunning ? Theme.alpha(Theme.success, 80) : Theme.outline
    }
    NewsMark {
        id: mark
        anchors { left: parent.left; leftMargin: 20 }
        y: 20
        opacity: root.isRunning ? 1 : 0.55
    }
    Column {
        id: texts
        anchors {
            left: mark.right
            leftMargin: 16
            right: parent.right
            rightMargin: 20
            verticalCenter: parent.verticalCenter
        }
        spacing: 4

        Flow {
            width: parent.width
            spacing: 8

            Label {
                text: root.isRunning ? App.text("کوروان داره کار می‌کنه", "News alerts is running") : App.text("هیچ پایش روشنی نداری", "No watch is on")
                font: Theme.font(16, 900)
                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            AutosendLivePill {
                height: 24
                border.width: 0
                running: root.isRunning
                animate: true
                text: root.isRunning ? App.text("زنده", "Live") : App.text("خاموش", "Off")
            }
        }
        Label {
            objectName: "news-status"
            width: parent.width
            text: root.news.status
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            lineHeight: 1.25
            wrapMode: Text.Wrap
        }
    }
}
