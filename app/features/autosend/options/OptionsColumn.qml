import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// All options of a rule that is being made, group by group.
Column {
    id: root

    required property AutosendOptions options

    component Group: Item {
        property alias text: label.text

        width: parent?.width ?? 0
        height: label.height + 20

        Label {
            id: label
            anchors { left: parent.left; bottom: parent.bottom }
            font: Theme.font(14, 900)
            color: Theme.primary
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Divider {
            anchors { left: label.right; leftMargin: 12; right: parent.right; verticalCenter: label.verticalCenter }
        }
    }

    spacing: 12

    SendingOptions {
        width: parent.width
        options: root.options
    }
    Group { text: App.text("کدوم پست‌ها ارسال بشن", "Which posts are sent") }
    PostOptions {
        width: parent.width
        options: root.options
    }
    Group { text: App.text("چه چیزهایی ارسال بشه", "What is sent") }
    TypeOptions {
        width: parent.width
        options: root.options
    }
    Group { text: App.text("کی ارسال بشن", "When posts are sent") }
    TimingOptions {
        width: parent.width
        options: root.options
    }
}
