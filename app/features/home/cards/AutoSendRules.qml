import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Home

// The rules of AutoSend, each with its source and the number of its destinations. A press anywhere
// opens the page with the rules.
T.AbstractButton {
    id: root

    required property autoSendRow row

    implicitHeight: implicitContentHeight + 40
    padding: 20
    text: App.text("ارسال خودکار", "Auto-send")
    Accessible.name: text + "، " + row.pill + "، " + row.today
    onClicked: DashLinks.open(row.target)

    background: Ink {
        control: root
        color: Theme.primary
        radius: 16
    }
    contentItem: Column {
        spacing: 8

        FeedHeader {
            width: parent.width
            icon: "autosend"
            tint: FeedColors.autoSend
            title: root.text
            pill: root.row.pill
            pillTint: root.row.isOn ? Theme.success : Theme.onSurfaceVariant
        }
        Repeater {
            model: root.row.rules
            delegate: AutoSendRule {
                width: parent?.width ?? 0
                hasState: root.row.isList
            }
        }
        Label {
            width: parent.width
            visible: text
            text: root.row.more
            font: Theme.font(12, 700)
            color: Theme.primary
        }
        Label {
            width: parent.width
            text: root.row.today
            font: Theme.font(12, 600)
            color: root.row.isOn ? Theme.onSurfaceVariant : Theme.readable(Theme.warning)
            wrapMode: Text.Wrap
        }
    }
}
