import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// Says whether the rule runs, with the switch for that.
RaisedCard {
    id: root

    required property AutosendController autosend

    readonly property bool isOn: autosend.isOn
    readonly property string silentMessenger: autosend.silentMessenger

    color: "transparent"
    border.color: isOn ? Theme.alpha(Theme.success, 80) : Theme.outline

    GradientBox {
        parent: root
        anchors { fill: parent; margins: 1 }
        z: -0.5
        radius: 19
        from: root.isOn ? Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(Theme.success, 22)) : Theme.surfaceContainerHigh
        to: Theme.surfaceContainerHighest
    }
    Item {
        id: head
        width: parent.width
        height: Math.max(48, texts.height)

        AutosendMark {
            id: mark
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            size: 48
            opacity: root.isOn ? 1 : 0.55
        }
        Column {
            id: texts
            anchors {
                left: mark.right
                leftMargin: 16
                right: toggle.left
                rightMargin: 12
                verticalCenter: parent.verticalCenter
            }
            spacing: 6
            Accessible.role: Accessible.AlertMessage
            Accessible.name: root.autosend.statusTitle

            Flow {
                width: parent.width
                spacing: 8

                Label {
                    text: root.autosend.statusTitle
                    font: Theme.font(16, 900)
                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }
                AutosendLivePill { running: root.isOn }
            }
            Label {
                width: parent.width
                text: root.autosend.statusText
                font: Theme.font(13)
                color: Theme.onSurfaceVariant
                lineHeight: 1.2
                wrapMode: Text.Wrap
            }
        }
        // The switch shows what the service has stored. After a press, it moves once the service has answered.
        Switch {
            id: toggle
            objectName: "autosend-toggle"
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            accent: Theme.success
            busy: root.autosend.isSwitching
            value: root.isOn
            Accessible.name: App.text("ارسال خودکار روشن باشه", "AutoSend is on")
            onPicked: value => root.autosend.turn(value)
        }
    }
    Notice {
        objectName: "autosend-silent"
        y: root.silentMessenger ? head.height + 16 : 0
        width: parent.width
        height: root.silentMessenger ? implicitHeight : 0
        visible: root.silentMessenger
        kind: Notice.Warning
        text: App.text("%1: دریافت پیام‌ها برقرار نیست.", "%1: Message reception is not connected.").arg(Messengers.name(root.silentMessenger))
        action: App.text("مدیریت اتصال", "Manage connection")
        onTriggered: Router.pushNamed(root.silentMessenger)
    }
}
