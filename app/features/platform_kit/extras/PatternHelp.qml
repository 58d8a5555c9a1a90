import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Explains what a search by pattern is for, and who helps with writing one.
Rectangle {
    id: root

    implicitHeight: column.height + 24
    radius: 12
    color: Theme.alpha(Theme.primary, Theme.dark ? 20 : 12)

    Column {
        id: column
        x: 14
        y: 12
        width: parent.width - 28
        spacing: 8

        Repeater {
            model: [
                "جستجو با الگو برای جایگزینی‌های پیچیده است؛ وقتی متنی که باید عوض شود هر بار کمی فرق دارد اما یک الگوی ثابت دارد (مثلا لینک‌های خبری که شماره‌شان عوض می‌شود).",
                "در متن جدید می‌توانید از %1، %2 … برای بخش‌های داخل پرانتز الگو استفاده کنید."
                    .arg(App.leftToRight("$1")).arg(App.leftToRight("$2"))
            ]

            Label {
                required property string modelData

                width: column.width
                text: modelData
                font: Theme.font(12)
                lineHeight: 1.2
                wrapMode: Text.Wrap
            }
        }
        Item {
            width: parent.width
            height: support.height

            AppIcon {
                id: mark
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: "support_agent_rounded"
                size: 18
                color: Theme.primary
            }
            Label {
                id: support
                anchors { left: mark.right; leftMargin: 8; right: parent.right }
                text: "اگر نوشتن الگو برایتان سخت است، به پشتیبانی پیام دهید تا کمکتان کنیم."
                font: Theme.font(12, 600)
                lineHeight: 1.2
                wrapMode: Text.Wrap
            }
        }
    }
}
