import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// A story that a watch has found, and what became of it. A press opens the story.
CardButton {
    id: root

    required property foundNewsRow row

    readonly property var tints: ({ sent: "#11A673", skipped: Theme.dark ? "#F59E0B" : "#B45309", failed: Theme.error })
    readonly property color tint: tints[row.status] ?? Theme.primary

    objectName: "news-found-" + row.id
    radius: 20
    text: [row.title, row.statusText, row.source, row.time, row.watches, row.note].filter(Boolean).join(". ")
    onClicked: if (row.url.toString()) App.openWebPage(row.url)

    contentItem: Item {
        implicitHeight: Math.max(face.height, texts.height)

        AgencyFace {
            id: face
            anchors.left: parent.left
            face: root.row.agency
        }
        Column {
            id: texts
            anchors {
                left: face.right
                leftMargin: 12
                right: delivery.visible ? delivery.left : parent.right
                rightMargin: delivery.visible ? 8 : 0
            }
            spacing: 6

            Label {
                width: parent.width
                visible: text
                text: root.row.title
                isWritten: true
                font: Theme.font(14, 800)
                lineHeight: 1.2
                maximumLineCount: 2
                wrapMode: Text.Wrap
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Flow {
                id: facts
                width: parent.width
                spacing: 6

                Item {
                    implicitWidth: status.width + 10
                    implicitHeight: 24

                    Chip {
                        id: status
                        anchors.left: parent.left
                        width: Math.min(implicitWidth, facts.width)
                        radius: 12
                        icon: root.row.statusIcon
                        text: root.row.statusText
                        ink: root.tint
                        color: Theme.alpha(root.tint, Theme.dark ? 36 : 24)
                    }
                }
                Repeater {
                    model: [
                        { icon: "rss", text: root.row.source },
                        { icon: "clock", text: root.row.time },
                        { icon: "search", text: root.row.watches }
                    ].filter(fact => fact.text)

                    IconWords {
                        required property var modelData

                        height: 24
                        icon: modelData.icon
                        text: modelData.text
                        maximumWidth: facts.width
                    }
                }
            }
            IconWords {
                anchors.left: parent.left
                visible: text
                icon: "sparkles"
                text: root.row.note
                maximumWidth: parent.width
            }
        }
        ToolButton {
            id: delivery
            objectName: "news-delivery-" + root.row.id
            anchors { right: parent.right; rightMargin: -4 }
            visible: root.row.messageId
            icon.name: "arrowUpRight"
            icon.color: Theme.primary
            text: App.text("وضعیت ارسال", "Delivery status")
            onClicked: Router.push("/messages/" + root.row.messageId)
        }
    }
}
