import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.AutoReply

// A drawing in the introduction: one question is answered on one messenger after the other.
IntroScene {
    id: root

    readonly property var messengers: ["whatsapp", "eitaa_account", "rubika_plus", "splus"]
    readonly property int place: reduceMotion ? 0 : Math.min(3, Math.floor(4 * t))
    readonly property string messenger: messengers[place]
    // How far the chat on the present messenger has come, from 0 to 1.
    readonly property real chatTime: reduceMotion ? 0.8 : 4 * t - place

    implicitHeight: card.height + 12
    period: 16800

    Rectangle {
        id: card
        anchors.horizontalCenter: parent.horizontalCenter
        y: 4
        width: Math.min(300, parent.width)
        height: column.height + 24
        radius: 18
        color: Theme.surfaceContainerHighest
        border.width: 1
        border.color: Theme.outline
        opacity: 1 - Tour.beat(root.chatTime, 0.92, 1)

        SoftShadow {
            anchors.fill: parent
            z: -1
            blur: 18
            offset: 6
            color: Theme.alpha(ReplyColors.teal, 30)
        }
        Column {
            id: column
            x: 12
            y: 12
            width: parent.width - 24
            spacing: 8

            Item {
                width: parent.width
                height: 36

                IconTile {
                    id: logo
                    anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                    size: 34
                    messenger: root.messenger
                    opacity: Tour.beat(root.chatTime, 0, 0.095)
                    scale: opacity
                }
                Column {
                    anchors { left: logo.right; leftMargin: 10; right: sign.left; rightMargin: 8; verticalCenter: parent.verticalCenter }

                    Label {
                        width: parent.width
                        text: Messengers.name(root.messenger)
                        opacity: Tour.beat(root.chatTime, 0, 0.06)
                        font: Theme.font(13, 800)
                        elide: Text.ElideRight
                    }
                    Label {
                        width: parent.width
                        text: App.text("چت خصوصی", "Private chat")
                        font: Theme.font(11)
                        color: Theme.onSurfaceVariant
                    }
                }
                IconTile {
                    id: sign
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    size: 30
                    icon: "autoReply"
                }
            }
            Item {
                width: parent.width
                height: asked.height

                ScenePop {
                    id: asked
                    t: Tour.beat(root.chatTime, 0.05, 0.18)

                    TourBubble {
                        maximumWidth: 250
                        text: App.text("سلام، سفارشم کی می‌رسه؟", "Hi, when does my order arrive?")
                    }
                }
            }
            Item {
                width: parent.width
                height: 40

                TypingDots {
                    anchors.right: parent.right
                    t: 6 * root.chatTime
                    opacity: Tour.beat(root.chatTime, 0.26, 0.32) * (1 - Tour.beat(root.chatTime, 0.5, 0.54))
                }
                ScenePop {
                    isAnswer: true
                    t: Tour.beat(root.chatTime, 0.52, 0.64)

                    TourBubble {
                        gradient: ReplyColors.answer
                        maximumWidth: 230
                        text: App.text("سلام زووی 🌷 فردا به دستت می‌رسه.", "Hi Zuvi 🌷 it arrives tomorrow.")
                    }
                }
            }
        }
    }
}
