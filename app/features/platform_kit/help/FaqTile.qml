import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.PlatformKit

// A question, which unfolds its answer when it is pressed.
Rectangle {
    id: root

    required property faq faq

    readonly property bool isOpen: question.checked

    implicitHeight: question.height + answer.height
    radius: 14
    color: isOpen ? Theme.alpha(Theme.primaryContainer, 100) : Theme.surfaceContainerHighest
    border.width: 1
    border.color: isOpen ? Theme.alpha(Theme.primary, 65) : Theme.outline

    Behavior on color {
        ColorAnimation { duration: Theme.duration(220) }
    }
    Behavior on border.color {
        ColorAnimation { duration: Theme.duration(220) }
    }
    T.AbstractButton {
        id: question
        width: parent.width
        implicitHeight: implicitContentHeight + 32
        padding: 16
        checkable: true
        text: root.faq.question
        Accessible.checkable: true

        contentItem: Item {
            implicitHeight: Math.max(21, words.height)

            Label {
                id: words
                anchors {
                    left: parent.left
                    right: arrow.left
                    rightMargin: 12
                    verticalCenter: parent.verticalCenter
                }
                text: question.text
                font: Theme.font(13, 700)
                lineHeight: 1.1
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
            AppIcon {
                id: arrow
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                icon: "expand_more_rounded"
                size: 21
                color: Theme.onSurfaceVariant
                rotation: root.isOpen ? 180 : 0

                Behavior on rotation {
                    NumberAnimation { duration: Theme.duration(220); easing.type: Easing.InOutCubic }
                }
            }
        }
        background: Ink {
            control: question
            color: Theme.primary
            radius: root.radius
            ringDistance: -2
        }
    }
    Unfolding {
        id: answer
        y: question.height
        width: parent.width
        isOpen: root.isOpen

        Column {
            x: 16
            width: parent.width - 32
            spacing: 8
            bottomPadding: 16

            Divider {
                width: parent.width
            }
            Repeater {
                model: root.faq.answer

                Item {
                    id: line

                    required property int index
                    required property string modelData

                    readonly property bool isNumbered: root.faq.answer.length > 1

                    width: parent.width
                    height: text.height

                    Label {
                        anchors.left: parent.left
                        visible: line.isNumbered
                        text: App.digits(line.index + 1)
                        font: Theme.font(12, 700)
                        color: Theme.primary
                        lineHeight: 1.2
                    }
                    Label {
                        id: text
                        anchors {
                            left: parent.left
                            leftMargin: line.isNumbered ? 20 * Theme.textScale : 0
                            right: parent.right
                        }
                        text: line.modelData
                        font: Theme.font(12)
                        color: Theme.onSurfaceVariant
                        lineHeight: 1.2
                        wrapMode: Text.Wrap
                    }
                }
            }
        }
    }
}
