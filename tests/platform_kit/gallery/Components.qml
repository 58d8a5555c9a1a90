import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

Flickable {
    contentHeight: flow.height + 48

    Flow {
        id: flow

        readonly property real cell: width < 720 ? width : (width - spacing) / 2

        x: Theme.gutter(parent.width)
        y: 24
        width: parent.width - 2 * x
        spacing: 16

        PlatformSurface {
            width: flow.cell
            padding: 20

            Column {
                width: parent.width
                spacing: 12

                PlatformSectionTitle { width: parent.width; text: "ربات فروشگاه گل یاس" }
                Row {
                    spacing: 12
                    PlatformAvatar { icon: "smart_toy_outlined" }
                    PlatformAvatar { address: "http://127.0.0.1:1/none.png"; round: true }
                    PlatformAvatar { size: 36; icon: "campaign_outlined"; round: true }
                    PlatformAvatar { size: 28 }
                }
                Flow {
                    width: parent.width
                    spacing: 6
                    PlatformBadge { text: "فرستادن"; tint: PlatformDesign.success; icon: "assets/icons/send-message.svg" }
                    PlatformBadge { text: "دریافت"; tint: PlatformDesign.warning; icon: "assets/icons/receive-message.svg" }
                    PlatformBadge { text: "فقط خواندن"; muted: true }
                    PlatformBadge { text: "مدیر"; tint: PlatformDesign.error; muted: true; icon: "lock" }
                }
                Flow {
                    width: parent.width
                    spacing: 12
                    Repeater {
                        model: ["telegram", "whatsapp", "eitaa", "bale", "rubika", "splus", "instagram", "discord", "x", "youtube", "aparat"]
                        PlatformBrandIcon { required property string modelData; messenger: modelData; size: 28 }
                    }
                }
            }
        }
        PlatformSurface {
            width: flow.cell
            padding: 20

            Column {
                width: parent.width
                spacing: 16

                PlatformTokenField { width: parent.width; label: "توکن ربات"; placeholderText: "123456789:AAExampleTokenOfABot" }
                PlatformTokenField { width: parent.width; label: "توکن ربات"; placeholderText: "توکنی را که ربات پدر داده است اینجا بچسبانید" }
                PlatformTokenField {
                    objectName: "token"
                    width: parent.width
                    label: "توکن ربات"
                    text: "123456789:AAExampleTokenOfABotThatIsLong"
                    isHidden: false
                    error: "این توکن معتبر نیست. آن را دوباره از ربات پدر کپی کنید."
                }
                PlatformTokenField { width: parent.width; label: "توکن ربات"; text: "123456789:AAE"; enabled: false }
                PlatformSetupFeedback { width: parent.width; text: "اتصال برقرار نشد. اینترنت را بررسی کنید و دوباره تلاش کنید." }
                PlatformSetupFeedback { width: parent.width; isSuccessful: true; text: "ربات با موفقیت متصل شد." }
            }
        }
        PlatformSkeleton { width: flow.cell }
    }
}
