import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Explains where to find the address of a site's RSS feed.
Rectangle {
    implicitHeight: steps.height + 24
    radius: 12
    color: Theme.surfaceContainerHigh

    Column {
        id: steps
        x: 12
        y: 12
        width: parent.width - 24
        spacing: 8

        Repeater {
            model: [
                { text: App.text("توی سایت دنبال آیکن نارنجی RSS یا کلمه‌های RSS، فید یا خوراک بگرد؛ معمولاً پایین صفحه‌ست.", "Look on the site for the orange RSS icon or the words RSS, feed or subscribe; it's usually at the bottom of the page.") },
                { text: App.text("اگه پیدا نکردی، بعد از نشانی سایت کلمه rss یا feed رو امتحان کن؛ مثلاً:", "If there's none, try rss or feed after the site's address, for example:"), samples: "example.com/rss\nexample.com/feed" },
                { text: App.text("خیلی از خبرگزاری‌ها برای هر موضوع یه لینک RSS جدا دارن. اگه لینک درست نباشه، همین‌جا می‌گیم چرا.", "Many news sites have a separate RSS link for each topic. If a link doesn't work, we tell you why right here.") }
            ]

            Item {
                id: step

                required property int index
                required property var modelData

                width: steps.width
                height: texts.height

                Rectangle {
                    id: disc
                    anchors.left: parent.left
                    width: 20
                    height: 20
                    radius: 10
                    color: Theme.alpha(Theme.primary, 30)

                    Label {
                        anchors.centerIn: parent
                        text: App.digits(step.index + 1)
                        font: Theme.font(11, 800)
                        color: Theme.primary
                    }
                }
                Column {
                    id: texts
                    anchors { left: disc.right; leftMargin: 8; right: parent.right }

                    Label {
                        width: parent.width
                        text: step.modelData.text
                        font: Theme.bodySmall
                        lineHeight: 1.25
                        wrapMode: Text.Wrap
                    }
                    Label {
                        width: parent.width
                        visible: text
                        text: step.modelData.samples ?? ""
                        font: Theme.font(12, 700)
                        color: Theme.primary
                        // In the mirrored window, AlignRight is the left side, where addresses begin.
                        horizontalAlignment: Text.AlignRight
                    }
                }
            }
        }
    }
}
