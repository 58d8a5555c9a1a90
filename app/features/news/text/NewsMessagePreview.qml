import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// Shows how a posted story will look in a chat.
Rectangle {
    id: root

    // The message with its fields filled in; see NewsWatchForm.preview.
    required property string text
    property bool showPicture

    implicitHeight: content.height + 24
    radius: 16
    color: Theme.surfaceContainerHigh
    border.width: 1
    border.color: Theme.outline

    Column {
        id: content
        x: 12
        y: 12
        width: parent.width - 24
        spacing: 8

        Row {
            anchors.left: parent.left
            spacing: 6

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "channel"
                size: 14
                color: Theme.onSurfaceVariant
            }
            Label {
                text: App.text("پیش‌نمایش", "Preview")
                font: Theme.font(12, 700)
                color: Theme.onSurfaceVariant
            }
        }
        Item {
            width: parent.width
            height: message.height + 20
            clip: true

            Behavior on height {
                NumberAnimation { duration: Theme.duration(150) }
            }
            Rectangle {
                id: bubble

                readonly property color ink: Theme.dark ? "#1E2A44" : "#EFF3FF"

                anchors.fill: parent
                radius: 16
                color: ink

                // The corner on the sender's side is less round than the others.
                Rectangle {
                    anchors { left: parent.left; bottom: parent.bottom }
                    width: 16
                    height: 16
                    radius: 4
                    color: bubble.ink
                }
            }
            Column {
                id: message
                x: 14
                y: 10
                width: parent.width - 28
                spacing: 8

                Rectangle {
                    width: parent.width
                    height: 120
                    visible: root.showPicture
                    radius: 10
                    color: Theme.alpha(Theme.primary, 30)

                    Column {
                        anchors.centerIn: parent
                        spacing: 4

                        AppIcon {
                            anchors.horizontalCenter: parent.horizontalCenter
                            icon: "image"
                            size: 28
                            color: Theme.primary
                        }
                        Label {
                            text: App.text("عکس خبر (اگه داشته باشه)", "Story picture (when it has one)")
                            font: Theme.font(12)
                            color: Theme.primary
                        }
                    }
                }
                Text {
                    objectName: "news-preview"
                    width: parent.width
                    text: NewsMessage.html(root.text, color, Theme.primary)
                    textFormat: Text.RichText
                    font: Theme.bodyMedium
                    color: Theme.onSurface
                    lineHeight: 1.25
                    wrapMode: Text.Wrap
                    horizontalAlignment: Text.AlignLeft
                    Accessible.role: Accessible.StaticText
                    Accessible.name: NewsMessage.words(root.text)
                }
            }
        }
    }
}
