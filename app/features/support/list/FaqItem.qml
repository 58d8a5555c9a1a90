import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Support

// A frequently asked question. A press unfolds its answer.
Item {
    id: root

    required property int index
    required property faqRow row
    property bool isOpen

    signal toggled

    implicitHeight: question.height + answer.height

    Divider {
        x: 16
        width: parent.width - 32
        visible: root.index > 0
    }
    T.AbstractButton {
        id: question
        objectName: "faq:" + root.index
        width: parent.width
        implicitHeight: implicitContentHeight + 28
        verticalPadding: 14
        horizontalPadding: 16
        checked: root.isOpen
        text: root.row.question
        Accessible.checkable: true
        onClicked: root.toggled()

        background: Ink {
            control: question
            color: Theme.primary
            radius: 16
            ringDistance: -2
        }
        contentItem: Item {
            implicitHeight: Math.max(26, words.height)

            Rectangle {
                id: disc
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                width: 26
                height: 26
                radius: 13
                color: root.isOpen ? Theme.primary : Theme.alpha(Theme.onSurface, 20)

                Label {
                    anchors.centerIn: parent
                    text: root.index + 1
                    font: Theme.font(12, 700)
                    color: root.isOpen ? Theme.onPrimary : Theme.onSurfaceVariant
                    Accessible.ignored: true
                }
            }
            Label {
                id: words
                anchors {
                    left: disc.right
                    leftMargin: 12
                    right: arrow.left
                    rightMargin: 8
                    verticalCenter: parent.verticalCenter
                }
                text: question.text
                font: Theme.font(14, 700)
                color: root.isOpen ? Theme.primary : Theme.onSurface
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
            AppIcon {
                id: arrow
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                icon: "chevron_right_rounded"
                size: 20
                color: Theme.onSurfaceVariant
                // The arrow of an open question points down in both reading directions.
                rotation: root.isOpen ? (LayoutMirroring.enabled ? -90 : 90) : 0

                Behavior on rotation {
                    NumberAnimation { duration: Theme.duration(220); easing.type: Easing.InOutCubic }
                }
            }
        }
    }
    Unfolding {
        id: answer
        y: question.height
        width: parent.width
        isOpen: root.isOpen

        LinkedText {
            x: LayoutMirroring.enabled ? 16 : 54
            width: parent.width - 70
            html: root.row.answer
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            bottomPadding: 12
        }
    }
}
