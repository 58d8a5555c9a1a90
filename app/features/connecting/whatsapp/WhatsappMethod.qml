import QtQuick
import Palindorvex.Core
import Palindorvex.Connecting

// The step in which the user chooses how to link WhatsApp: by a QR code or by a code to type.
Column {
    id: root

    required property WhatsappLinking setup
    required property bool isAgain

    readonly property var ways: [
        {
            method: WhatsappLinking.ByCode, key: "pair", icon: "pin_rounded", tint: "#25D366",
            title: App.text("کد اتصال", "Link code"),
            subtitle: App.text("واتساپ روی همین گوشی است؛ یک کد ۸ حرفی را در واتساپ می نویسید.",
                               "WhatsApp is on this phone; you type an 8-character code into WhatsApp.")
        },
        {
            method: WhatsappLinking.ByPicture, key: "qr", icon: "qr_code_2_rounded", tint: "#4F46E5",
            title: App.text("کد QR", "QR code"),
            subtitle: App.text("این صفحه روی دستگاه دیگری است؛ کد را با دوربین واتساپ اسکن می کنید.",
                               "This page is on another device; you scan the code with WhatsApp's camera.")
        }
    ]

    spacing: 10

    StepLead {
        width: parent.width
        text: App.text("اگر واتساپ روی همین گوشی است، کد اتصال راحت تر است. اگر این صفحه روی کامپیوتر یا دستگاه دیگری باز است، کد QR را با گوشی اسکن کنید.",
                       "If WhatsApp is on this phone, the link code is easier. If this page is open on a computer or another device, scan the QR code with your phone.")
    }
    Notice {
        width: parent.width
        visible: root.isAgain
        kind: Notice.Warning
        icon: "link_off_rounded"
        text: App.text("اتصال واتساپ قطع شده است. دوباره مثل یک دستگاه متصل وصلش کنید؛ چت ها و تنظیمات سر جایشان می مانند.",
                       "WhatsApp was disconnected. Link it again as a linked device; your chats and settings stay.")
    }
    Notice {
        width: parent.width
        visible: root.setup.knownPhone
        text: App.text("برای نگه داشتن چت ها و تنظیمات، همان حساب قبلی را وصل کنید: ",
                       "To keep your chats and settings, link the same account as before: ")
            + App.leftToRight(root.setup.knownPhone)
    }
    Repeater {
        model: root.ways

        KindCard {
            required property var modelData
            required property int index

            objectName: "whatsapp-method-" + modelData.key
            width: root.width
            place: index
            icon.name: modelData.icon
            tint: modelData.tint
            title: modelData.title
            subtitle: modelData.subtitle
            badge: root.setup.suggested === modelData.method ? App.text("پیشنهادی", "Suggested") : ""
            checkable: true
            autoExclusive: true
            checked: root.setup.method === modelData.method
            onClicked: root.setup.method = modelData.method
        }
    }
}
