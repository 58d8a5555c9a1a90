import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

FeedCard {
    id: root

    required property SpotlightController spotlight

    padding: 16

    Item {
        width: parent.width
        height: Math.max(words.height, scene.height)

        Column {
            id: words
            anchors { left: parent.left; right: scene.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
            spacing: 4

            Rectangle {
                anchors.left: parent.left
                width: Math.ceil(badge.implicitWidth) + 16
                height: badge.implicitHeight + 2
                radius: height / 2
                color: Theme.primary

                Label {
                    id: badge
                    anchors.centerIn: parent
                    text: App.text("جدید", "New")
                    font: Theme.font(11, 800)
                    color: Theme.onPrimary
                }
            }
            Label {
                width: parent.width
                topPadding: 4
                text: root.spotlight.title
                font: Theme.font(14, 800)
                wrapMode: Text.Wrap
                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            Label {
                width: parent.width
                bottomPadding: 8
                text: root.spotlight.body
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                lineHeight: 1.1
                wrapMode: Text.Wrap
            }
            Button {
                objectName: "spotlight-open"
                anchors.left: parent.left
                width: Math.min(implicitWidth, parent.width)
                text: root.spotlight.action
                onClicked: root.spotlight.open()
            }
        }
        SpotlightScene {
            id: scene
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            spotlight: root.spotlight.spotlight
        }
        ToolButton {
            objectName: "spotlight-close"
            anchors { right: scene.right; top: scene.top; margins: 2 }
            implicitWidth: 34
            implicitHeight: 34
            icon.name: "close"
            icon.width: 16
            icon.color: "white"
            text: App.text("بستن", "Close")
            onClicked: root.spotlight.close()

            Rectangle {
                anchors.centerIn: parent
                z: -1
                width: 26
                height: 26
                radius: 13
                color: Theme.alpha("black", 71)
            }
        }
    }
}
