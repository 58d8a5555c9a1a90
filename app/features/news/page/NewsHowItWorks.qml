import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.News

// A card that unfolds to explain in four steps how stories are found and posted.
Card {
    id: root

    required property NewsController news
    property bool isOpen

    padding: 0
    radius: 20

    Column {
        width: parent.width

        T.AbstractButton {
            id: head
            objectName: "news-how"
            width: parent.width
            implicitHeight: 64
            text: App.text("کوروان چطور کار می‌کنه؟", "How News alerts works")
            checkable: true
            checked: root.isOpen
            Accessible.role: Accessible.Button
            onToggled: root.isOpen = checked

            Ink {
                anchors.fill: parent
                control: head
                color: Theme.primary
                radius: root.radius
            }
            IconTile {
                id: sign
                anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
                icon: "info"
                size: 32
            }
            Label {
                anchors {
                    left: sign.right
                    leftMargin: 12
                    right: arrow.left
                    verticalCenter: parent.verticalCenter
                }
                text: head.text
                font: Theme.font(14, 900)
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            AppIcon {
                id: arrow
                anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }
                icon: "chevronDown"
                color: Theme.onSurfaceVariant
                rotation: root.isOpen ? 180 : 0

                Behavior on rotation {
                    SoftAnimation { }
                }
            }
        }
        Unfolding {
            width: parent.width
            isOpen: root.isOpen

            Repeater {
                model: [
                    { icon: "rss", tint: "#14B8A6", title: App.text("خبرگزاری‌ها رو مدام می‌خونیم", "We keep reading the agencies"), text: App.text("هر خبرگزاری هر یکی دو دقیقه بررسی می‌شه و متن کامل خبرهای تازه‌ش برداشته می‌شه.", "Each agency is checked every minute or two, and the full text of every new story is read.") },
                    { icon: "search", tint: Theme.primary, title: App.text("کل متن خبر رو می‌گردیم", "We search the whole story"), text: root.news.searchNote },
                    { icon: "send", tint: "#3B82F6", title: App.text("چند دقیقه بعد توی کانالته", "A few minutes later, it is in your channel"), text: App.text("خبر معمولاً چند دقیقه بعد از انتشار روی سایت خبرگزاری منتشر می‌شه. «سر هر ساعت» سر ساعت بعد میاد و ساعت سکوت بعد از تموم شدنش.", "A story is usually posted a few minutes after the agency publishes it. \"On the hour\" arrives at the next full hour, and quiet hours once they end.") },
                    { icon: "zap", tint: "#B45309", title: App.text("فقط خبر تازه", "Only fresh news"), text: App.text("خبری که بیش از دو ساعت ازش گذشته باشه فرستاده نمی‌شه؛ کانالت پر از خبر قدیمی نمی‌شه.", "A story more than two hours old isn't sent, so your channel never fills with old news.") }
                ]

                HowItWorksStep {
                    width: parent?.width ?? 0
                    isLast: index === 3
                }
            }
        }
    }
}
