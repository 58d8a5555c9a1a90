import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// Tells publishers how to send a request about their news.
NewsDialog {
    id: root

    required property NewsLegalController terms

    icon: "mail"
    tint: "#14B8A6"
    title: App.text("حقوق ناشران و صاحبان حق", "Publisher and rights-holder requests")

    contentItem: DialogColumn {
        spacing: 12

        Label {
            width: parent.width
            text: App.text("اگر ناشر، پدیدآورنده یا نماینده مجاز یک رسانه هستید، می‌توانید درباره خبرهای کوروان درخواست بدهید. برای این کار ساخت حساب لازم نیست.", "If you are a publisher, author or authorized representative of a news outlet, you can send a request about stories in Quorvane. No account is needed.")
            color: Theme.onSurfaceVariant
            lineHeight: 1.25
            wrapMode: Text.Wrap
        }
        NewsPoint {
            width: parent.width
            icon: "listChecks"
            tint: "#3B82F6"
            text: App.text("اصلاح نام منبع یا پدیدآورنده، بررسی تصویر، حذف خبر مشخص یا توقف استفاده از یک منبع.", "Fix a source or author name, review an image, remove a specific story or stop using a source.")
        }
        NewsPoint {
            width: parent.width
            icon: "edit"
            text: App.text("نام رسانه، سمت خود، نشانی خبر، اقدام موردنظر و راه ارتباطی را بنویسید. سمت شما با ایمیل سازمانی یا راه تماس رسمی بررسی می‌شود.", "Include the outlet name, your role, the story link, the action you want and how to reach you. Your role is checked through an official email or contact.")
        }
        NewsPoint {
            width: parent.width
            icon: "user"
            tint: "#14B8A6"
            text: App.text("هر درخواست را یکی از کارکنان ما بررسی می‌کند و نتیجه را به شما اعلام می‌کنیم. ثبت درخواست به‌تنهایی منبعی را خاموش نمی‌کند.", "A member of our team reviews every request and tells you the result. Submitting a request does not switch a source off by itself.")
        }
        SmallNote {
            width: parent.width
            icon: "lock"
            text: App.text("رمز عبور، کد ورود یا مدارک هویتی حساس نفرستید.", "Do not send passwords, login codes or sensitive identity documents.")
        }
    }
    footer: Flow {
        leftPadding: 24
        rightPadding: 24
        topPadding: 12
        bottomPadding: 24
        spacing: 8
        layoutDirection: Qt.RightToLeft

        Button {
            objectName: "news-publisher-form"
            icon.name: "arrowUpRight"
            text: App.text("ثبت درخواست", "Send a request")
            onClicked: App.openWebPage(root.terms.publisherUrl)
        }
        Button {
            flat: true
            text: App.text("بستن", "Close")
            onClicked: root.close()
        }
        Button {
            flat: true
            text: App.text("روند رسیدگی", "How requests are handled")
            onClicked: App.openWebPage(root.terms.requestsUrl)
        }
    }
}
