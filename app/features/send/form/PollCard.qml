import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Send

// The poll that goes out in place of a text.
Rectangle {
    id: root

    required property pollDraft poll

    signal edited
    signal removed

    objectName: "send-poll-card"
    implicitHeight: Math.max(body.implicitHeight, 76)
    radius: 12
    color: Theme.surfaceContainerHigh
    border.color: Theme.outline

    T.AbstractButton {
        id: body
        anchors { left: parent.left; right: actions.left; top: parent.top; bottom: parent.bottom }
        implicitHeight: texts.height + 28
        Accessible.name: root.poll.question
        onClicked: root.edited()

        background: Ink {
            control: body
            color: Theme.primary
            radius: root.radius
        }
        contentItem: Item {
            Rectangle {
                id: mark
                anchors.left: parent.left
                anchors.leftMargin: 14
                y: 14
                width: 40
                height: 40
                radius: 12
                color: Theme.alpha(Theme.primary, Theme.dark ? 40 : 22)

                AppIcon {
                    anchors.centerIn: parent
                    icon: "bar_chart_rounded"
                    size: 22
                    color: Theme.primary
                }
            }
            Column {
                id: texts
                anchors { left: mark.right; leftMargin: 12; right: parent.right; rightMargin: 8 }
                y: 14
                spacing: 6

                Label {
                    width: parent.width
                    text: root.poll.question
                    isWritten: true
                    font: Theme.font(14, 700)
                    wrapMode: Text.Wrap
                }
                Repeater {
                    model: root.poll.options

                    Label {
                        required property string modelData
                        required property int index

                        width: texts.width
                        // The number stands at the reading start, even before an option in Latin letters.
                        text: App.inReadingDirection(App.digits(index + 1) + ". " + modelData)
                        color: Theme.onSurfaceVariant
                        elide: Text.ElideRight
                    }
                }
                Label {
                    width: parent.width
                    topPadding: 2
                    text: App.digits(root.poll.options.length) + App.text(" گزینه", " options") + (root.poll.multiple ? "، " + App.text("چند پاسخ", "Multiple answers") : "")
                    font: Theme.labelMedium
                    color: Theme.onSurfaceVariant
                }
            }
        }
    }
    Row {
        id: actions
        anchors { right: parent.right; top: parent.top; margins: 8 }

        ToolButton {
            objectName: "poll-edit"
            icon.name: "edit"
            icon.width: 20
            text: App.text("ویرایش نظرسنجی", "Edit poll")
            onClicked: root.edited()
        }
        ToolButton {
            objectName: "poll-remove"
            icon.name: "close"
            icon.width: 20
            text: App.text("حذف نظرسنجی", "Remove poll")
            onClicked: root.removed()
        }
    }
}
