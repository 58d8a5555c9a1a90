import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Flickable {
    contentHeight: flow.height + 48

    Flow {
        id: flow
        x: 24
        y: 24
        width: parent.width - 48
        spacing: 24

        Card {
            width: 340
            Column {
                width: parent.width
                spacing: 12
                Label { width: parent.width; text: "فروشگاه گل یاس"; font: Theme.font(16, 700) }
                Label { width: parent.width; text: "۱۲ چت در ۴ پیام‌رسان"; color: Theme.onSurfaceVariant }
                Flow {
                    width: parent.width
                    spacing: 6
                    Chip { text: "تلگرام" }
                    Chip { text: "زمان‌بندی‌شده"; icon: "clock" }
                }
                Divider { width: parent.width }
                AppGradientButton { objectName: "focused"; text: "ارسال پیام"; icon.name: "send" }
            }
        }
        Card {
            width: 340
            padding: 8
            Column {
                width: parent.width
                ItemDelegate { width: parent.width; text: "همه‌ی پیام‌ها"; icon.name: "chats"; highlighted: true }
                ItemDelegate { width: parent.width; text: "ارسال‌های ناموفق"; icon.name: "warning" }
                ItemDelegate { width: parent.width; text: "غیرفعال"; icon.name: "lock"; enabled: false }
                SwitchDelegate { width: parent.width; text: "اعلان‌ها"; icon.name: "bell"; checked: true }
                CheckDelegate { width: parent.width; text: "کانال گل یاس"; checked: true }
                RadioDelegate { width: parent.width; text: "اکنون" }
            }
        }
        Card {
            width: 340
            Skeleton {
                width: parent.width
                Column {
                    width: parent.width
                    spacing: 12
                    Row {
                        spacing: 12
                        SkeletonBox { width: 40; height: 40; circle: true }
                        Column {
                            spacing: 8
                            SkeletonBox { width: 160; height: 14 }
                            SkeletonBox { width: 100; height: 12 }
                        }
                    }
                    SkeletonBox { height: 80; radius: 12 }
                    SkeletonBox { width: 90; height: 28; radius: 999 }
                }
            }
        }
        AvatarImage { width: 64; height: 64 }
        RoundImage { width: 96; height: 64; radius: 12; source: "qrc:/assets/images/avatar.png" }
        Rounded {
            width: 96
            height: 64
            radius: 20
            Rectangle { anchors.fill: parent; color: Theme.primary }
        }
        CardButton {
            width: 160
            text: "کارت فشردنی"
            contentItem: Label { text: parent.text }
        }
        Flow {
            width: 340
            spacing: 8
            ChoiceChip { text: "همه"; checked: true }
            ChoiceChip { text: "متن"; icon.name: "file" }
            ChoiceChip { text: "تصویر"; icon.name: "image" }
            ChoiceChip { text: "غیرفعال"; enabled: false }
        }
        SearchField { }
        SearchField { text: "گل" }
        EmptyState { width: 340; icon: "chats"; title: "هنوز اتاقی نداری"; text: "یک اتاق بساز تا چت‌هایت را یک‌جا ببینی."; action: "ساخت اتاق"; actionIcon: "plus" }
        ErrorState { width: 340; title: "پیام‌ها باز نشد"; text: "اینترنتت رو چک کن و دوباره امتحان کن." }
    }
}
