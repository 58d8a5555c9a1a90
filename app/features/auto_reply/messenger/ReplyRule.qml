import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.AutoReply

// The card of a rule: what it answers, and how. A press opens it in the form.
T.AbstractButton {
    id: root

    required property autoReplyRuleRow row

    // The opacity of the card's texts. They are paler while the rule is off; its switch and its menu are not.
    property real presence: row.isEnabled ? 1 : 0.75

    signal turned(bool isOn)
    signal removed

    objectName: "auto-reply-card-" + row.id
    implicitHeight: implicitContentHeight + 2 * padding
    padding: 16
    text: row.name
    Accessible.description: [row.heldBack, ...row.facts.map(fact => fact.text), row.reply].filter(Boolean).join("، ")

    Behavior on presence {
        SoftAnimation { }
    }

    background: Rectangle {
        radius: 16
        color: Theme.surfaceContainerHighest
        border.width: 1
        border.color: root.row.isOn ? Theme.alpha(Theme.success, 60) : Theme.outline

        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }
    contentItem: Column {
        spacing: 12

        Item {
            width: parent.width
            height: 36

            Label {
                anchors { left: parent.left; right: toggle.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
                text: root.text
                font: Theme.font(15, 800)
                elide: Text.ElideRight
                opacity: root.presence
                Accessible.ignored: true
            }
            Switch {
                id: toggle
                objectName: "auto-reply-switch-" + root.row.id
                anchors { right: menuButton.left; verticalCenter: parent.verticalCenter }
                accent: Theme.success
                busy: root.row.isBusy
                value: root.row.isEnabled
                Accessible.name: App.text("«%1» روشن باشه", "“%1” is on").arg(root.row.name)
                onPicked: value => root.turned(value)
            }
            ToolButton {
                id: menuButton
                objectName: "auto-reply-menu-" + root.row.id
                anchors { right: parent.right; rightMargin: -8; verticalCenter: parent.verticalCenter }
                enabled: !root.row.isBusy
                icon.name: "more"
                text: App.text("گزینه‌های بیشتر", "More actions")
                Accessible.description: root.row.name
                onClicked: menu.open()

                OnDemand {
                    id: menu

                    Menu {
                        y: menuButton.height + 4

                        MenuItem {
                            icon.name: "edit"
                            text: App.text("ویرایش", "Edit")
                            onTriggered: root.clicked()
                        }
                        MenuItem {
                            objectName: "auto-reply-delete-" + root.row.id
                            destructive: true
                            icon.name: "trash"
                            text: App.text("حذف", "Delete")
                            onTriggered: root.removed()
                        }
                    }
                }
            }
        }
        Notice {
            objectName: "auto-reply-held-" + root.row.id
            width: parent.width
            visible: text
            kind: Notice.Warning
            text: root.row.heldBack
        }
        Flow {
            width: parent.width
            spacing: 6
            opacity: root.presence

            Repeater {
                model: root.row.facts

                Chip {
                    required property autoReplyFact modelData

                    width: Math.min(implicitWidth, parent?.width ?? 0)
                    icon: modelData.icon
                    text: modelData.text
                    color: Theme.surfaceContainerHigh
                    ink: Theme.onSurfaceVariant
                }
            }
        }
        Item {
            width: parent.width
            height: bubble.height
            visible: root.row.reply
            opacity: root.presence

            ReplyBubble {
                id: bubble
                anchors.right: parent.right
                maximumWidth: Math.min(parent.width, 420)
                text: root.row.reply
            }
        }
        Row {
            anchors.left: parent.left
            visible: root.row.hidesComment
            spacing: 6

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "minusCircle"
                size: 16
                color: Theme.onSurfaceVariant
            }
            Label {
                text: App.text("کامنت رو پنهان می‌کنه", "Hides the comment")
                font: Theme.font(12, 600)
                color: Theme.onSurfaceVariant
            }
        }
    }
}
