import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// The button with which the user asks how messages fare that are still on their way. Once all have arrived, it is
// hidden, and its place stays until the page calls clearPlace().
Item {
    id: root

    property alias messages: check.messages
    property alias extraIds: check.extraIds
    property alias chatRoomId: check.chatRoomId
    // True shows a card over the page, false a line in it.
    property bool floating
    // Whether the page itself tells that an answer was lost. The line then shows only the button.
    property bool explained
    // The gap above the line, which comes and goes with it.
    property real topPadding

    readonly property color accent: check.interruption ? Theme.tertiary : Theme.primary

    function clearPlace() { check.clearPlace(); }

    implicitWidth: floating ? 360 : 320
    implicitHeight: form.item ? form.item.height : 0
    visible: form.active

    DeliveryCheck {
        id: check
    }
    Loader {
        id: form
        width: root.width
        // The line is made together with the messages. So it is there at once when it comes with them, and unfolds
        // when it comes later.
        active: root.floating ? check.isNeeded : check.messages.length + check.extraIds.length > 0
        sourceComponent: root.floating ? card : line
    }

    Component {
        id: line

        Unfolding {
            width: root.width
            topPadding: root.topPadding
            isOpen: check.hasPlace

            Item {
                width: parent.width
                height: words.height

                Flow {
                    id: words
                    width: parent.width
                    visible: check.isNeeded
                    leftPadding: notice.visible ? 0 : (width - button.width) / 2
                    rightPadding: leftPadding
                    spacing: 4

                    Label {
                        id: notice
                        width: Math.min(root.width, Math.ceil(implicitWidth))
                        visible: check.interruption && !root.explained
                        topPadding: 8
                        bottomPadding: 8
                        text: check.interruption
                        font: Theme.bodySmall
                        color: Theme.onSurfaceVariant
                        lineHeight: 1.15
                        wrapMode: Text.Wrap
                    }
                    Button {
                        id: button
                        objectName: "check-delivery"
                        flat: true
                        busy: check.isBusy
                        icon.name: "refresh"
                        text: App.text("بررسی وضعیت ارسال", "Check delivery status")
                        onClicked: check.start()
                    }
                }
            }
        }
    }
    Component {
        id: card

        Rectangle {
            width: root.width
            height: Math.max(56, notice.height + 24)
            radius: 16
            color: Theme.surfaceContainerHighest
            border.color: Theme.alpha(root.accent, 70)
            Accessible.role: Accessible.AlertMessage
            Accessible.name: notice.text

            SoftShadow {
                anchors.fill: parent
                z: -1
                blur: 24
                offset: 8
                color: Theme.alpha("black", Theme.dark ? 110 : 28)
            }
            ProgressRing {
                anchors.fill: mark
                visible: check.isBusy
                spinning: visible
                stroke: 2
                color: root.accent
            }
            AppIcon {
                id: mark
                anchors { left: parent.left; leftMargin: 16; verticalCenter: parent.verticalCenter }
                opacity: check.isBusy ? 0 : 1
                icon: check.interruption ? "help" : "schedule_send_outlined"
                size: 20
                color: root.accent
            }
            Label {
                id: notice
                anchors {
                    left: mark.right
                    leftMargin: 12
                    right: button.left
                    rightMargin: 8
                    verticalCenter: parent.verticalCenter
                }
                text: check.interruption || App.text("ارسال چند پیام هنوز تموم نشده.", "Some messages are still being delivered.")
                font: Theme.font(13, 500)
                lineHeight: 1.15
                wrapMode: Text.Wrap
            }
            Button {
                id: button
                objectName: "check-delivery"
                anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
                flat: true
                accent: root.accent
                enabled: !check.isBusy
                text: App.text("بررسی", "Check")
                onClicked: check.start()
            }
        }
    }
}
