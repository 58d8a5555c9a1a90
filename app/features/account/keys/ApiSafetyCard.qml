import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Card {
    id: root

    readonly property list<string> advice: [
        App.text("کلید را مثل رمز عبور نگه دارید و در کد عمومی، گیت‌هاب یا پیام نفرستید.", "Treat the key like a password: never put it in public code, GitHub or messages."),
        App.text("برای هر سایت کلید جدا بسازید تا اگر یکی لو رفت، فقط همان را باطل کنید.", "Make one key per site, so if one leaks you revoke only that one."),
        App.text("اگر IP سرور سایت ثابت است، کلید را به همان محدود کنید.", "If your site server has a fixed IP, limit the key to it."),
        App.text("فقط دسترسی‌هایی را بدهید که لازم است.", "Give only the access that is needed.")
    ]

    padding: 20

    Column {
        width: parent.width
        spacing: 10

        Row {
            anchors.left: parent.left
            spacing: 8

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "shield_outlined"
                size: 18
                color: Theme.primary
            }
            Label {
                text: App.text("نکات امنیتی", "Keep it safe")
                font: Theme.font(14, 800)
                Accessible.role: Accessible.Heading
            }
        }
        Repeater {
            model: root.advice

            Label {
                required property string modelData

                width: parent.width
                text: modelData
                color: Theme.onSurfaceVariant
                lineHeight: 1.2
                wrapMode: Text.Wrap
            }
        }
    }
}
