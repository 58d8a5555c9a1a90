import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Whether the service may split a text that is too long for a messenger. The owner keeps the choice:
//
//     SplitLongToggle { hasFile: root.form.hasFile; value: root.form.splitLong; onPicked: value => root.form.splitLong = value }
SwitchDelegate {
    id: root

    required property bool value
    // The message carries a file, so that its text is a caption.
    property bool hasFile

    signal picked(bool value)

    objectName: "split-long"
    implicitWidth: 360
    topPadding: 10
    bottomPadding: 10
    leftPadding: mirrored ? 8 : 16
    rightPadding: mirrored ? 16 : 8
    checked: value
    // A press moves the switch by itself; what it shows stays the owner's.
    onToggled: [picked(checked), checked = Qt.binding(() => value)]

    text: hasFile ? App.text("کپشن‌های بلند رو جدا بفرست", "Send long captions separately")
                  : App.text("متن‌های بلند رو چند تیکه کن", "Split long texts")
    Accessible.description: explanation.text

    contentItem: Item {
        implicitHeight: texts.height

        AppIcon {
            id: mark
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            icon: root.hasFile ? "short_text_rounded" : "call_split_rounded"
            size: 18
            color: root.value ? Theme.primary : Theme.alpha(Theme.onSurface, 120)
        }
        Column {
            id: texts
            anchors {
                left: mark.right
                leftMargin: 12
                right: parent.right
                rightMargin: root.indicator.width + 12
                verticalCenter: parent.verticalCenter
            }
            spacing: 2

            Label {
                width: parent.width
                text: root.text
                font: Theme.font(14, root.value ? 600 : 400)
                wrapMode: Text.Wrap
            }
            Label {
                id: explanation
                width: parent.width
                text: root.hasFile
                    ? App.text("اگه کپشن یه فایل زیادی بلند باشه، اول فایل می‌ره و بعد کپشن کاملش زیرش به‌صورت ریپلای.", "If a file's caption is too long, the file goes first and the full caption follows as a reply.")
                    : App.text("اگه متنی از سقف یه پیام‌رسان بلندتر باشه، به‌جای خطا توی چند پیام پشت‌سرهم فرستاده می‌شه.", "If a text is longer than a messenger allows, it's sent as a few messages in a row instead of failing.")
                font: Theme.labelSmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
        }
    }
    background: Rectangle {
        radius: 12
        color: root.value ? Theme.alpha(Theme.primary, 8) : Theme.surfaceContainerHighest
        border.width: root.value ? 1 : 0.5
        border.color: root.value ? Theme.alpha(Theme.primary, 80) : Theme.outline

        Behavior on color {
            ColorAnimation { duration: Theme.duration(150) }
        }
        Behavior on border.color {
            ColorAnimation { duration: Theme.duration(150) }
        }
        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }
}
