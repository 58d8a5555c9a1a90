import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// Asks the user to accept the terms of news monitoring: who owns the news, and who answers for what is
// posted.
NewsDialog {
    id: root

    required property NewsLegalController terms

    icon: "newspaper"
    title: App.text("پیش از شروع کوروان", "Before you start Quorvane")
    closePolicy: terms.isSaving ? Popup.NoAutoClose : Popup.CloseOnEscape | Popup.CloseOnPressOutside
    onClosed: terms.decline()

    contentItem: DialogColumn {
        spacing: 12

        Label {
            width: parent.width
            text: App.text("کوروان فقط ابزار است؛ خبرهای منتشرشده را بر اساس تنظیمات شما پیدا می‌کند و به مقصدهایی که خودتان انتخاب کرده‌اید می‌فرستد.", "Quorvane is a tool: it finds published news based on your settings and sends it to destinations you choose.")
            color: Theme.onSurfaceVariant
            lineHeight: 1.25
            wrapMode: Text.Wrap
        }
        NewsPoint {
            width: parent.width
            icon: "sliders"
            tint: "#3B82F6"
            text: App.text("منابع، مقصدها، قالب پیام و ارسال خودکار را خودتان انتخاب می‌کنید. وقتی ارسال خودکار روشن است، هر خبر منطبق بدون تأیید جداگانه فرستاده می‌شود.", "You pick the sources, destinations, message template and auto-send. With auto-send on, every matching story goes out without a separate approval.")
        }
        NewsPoint {
            width: parent.width
            icon: "newspaper"
            tint: "#14B8A6"
            text: App.text("حق متن و تصویر هر خبر متعلق به ناشر آن است. رعایت شرایط ناشر در کانال‌های شما، مثل ذکر منبع یا نگه داشتن پیوند خبر، با خودتان است.", "The text and images of each story belong to its publisher. Following the publisher’s conditions in your channels, such as crediting the source or keeping the link, is up to you.")
        }
        NewsPoint {
            width: parent.width
            icon: "sparkles"
            tint: "#F59E0B"
            text: App.text("خلاصه هوش مصنوعی و تطبیق خبر ممکن است خطا داشته باشند. پیش از انتشار موضوعات حساس، خروجی را بررسی کنید.", "AI summaries and matching can make mistakes. Check the output before publishing sensitive topics.")
        }
        Flow {
            width: parent.width
            spacing: 8

            Button {
                flat: true
                icon.name: "arrowUpRight"
                text: App.text("شرایط کوروان", "Quorvane terms")
                onClicked: App.openWebPage(root.terms.termsUrl)
            }
            Button {
                flat: true
                icon.name: "arrowUpRight"
                text: App.text("اطلاعات و حریم خصوصی", "Data and privacy")
                onClicked: App.openWebPage(root.terms.privacyUrl)
            }
        }
        TermsTick {
            width: parent.width
            terms: root.terms
        }
        Notice {
            objectName: "news-legal-error"
            width: parent.width
            visible: text
            kind: Notice.Error
            text: root.terms.error
        }
    }
    footer: DialogButtonBox {
        Button {
            objectName: "news-legal-submit"
            enabled: root.terms.canAccept
            busy: root.terms.isSaving
            text: root.terms.isSaving ? App.text("در حال ثبت…", "Saving…") : App.text("تأیید و ادامه", "Accept and continue")
            onClicked: root.terms.accept()
        }
        Button {
            objectName: "news-legal-cancel"
            flat: true
            enabled: !root.terms.isSaving
            text: App.text("انصراف", "Cancel")
            onClicked: root.close()
        }
    }
}
