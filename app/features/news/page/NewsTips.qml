import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

Card {
    padding: 20
    radius: 20

    Column {
        width: parent.width
        spacing: 12

        Row {
            anchors.left: parent.left
            spacing: 8

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "sparkles"
                size: 18
                color: Theme.primary
            }
            Label {
                text: App.text("چند نکته‌ی کاربردی", "A few useful tips")
                font: Theme.font(14, 900)
                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
        }
        Repeater {
            model: [
                { icon: "target", tint: "#3B82F6", text: App.text("کلیدواژه‌ی دقیق‌تر یعنی خبرهای کمتر و مرتبط‌تر؛ «بورس تهران» بهتر از «بورس»ه.", "Precise keywords mean fewer, better matches: \"Tehran stock exchange\" beats \"stocks\".") },
                { icon: "clock", tint: "#14B8A6", text: App.text("«سر هر ساعت» برای کانال‌هایی خوبه که نمی‌خوای وسط ساعت خبر بگیرن: خبرهای هر ساعت سر ساعت بعد می‌رسن، هر کدوم توی پیام خودش.", "\"On the hour\" suits channels that shouldn't get news mid-hour: each hour's stories arrive at the next full hour, each in its own message.") },
                { icon: "edit", tint: Theme.primary, text: App.text("امضا و جایگزینی متن هر کانال روی پیام‌های کوروان هم اعمال می‌شه.", "Each channel's signature and text replacements apply to news posts too.") }
            ]

            NewsPoint {
                required property var modelData

                width: parent?.width ?? 0
                icon: modelData.icon
                tint: modelData.tint
                text: modelData.text
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
            }
        }
    }
}
