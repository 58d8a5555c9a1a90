import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// The wizard's second step: where the posts go.
Column {
    id: root

    required property AutosendWizard wizard

    signal messengersWanted
    signal instagramWanted

    spacing: 12

    TargetPicker {
        width: parent.width
        targets: root.wizard.targets
        onMessengersWanted: root.messengersWanted()
    }
    Column {
        width: parent.width
        visible: root.wizard.sendsToInstagram

        HintLine { text: App.text("اینستاگرام فقط مقصد ارسال خودکار است. برای انتشار استوری از پیام متن‌دار، اجازه انتشار رسانه بدون متن را در تنظیمات استوری فعال کنید.", "Instagram is an AutoSend destination. To publish a story from a message with text, enable publishing the media without the text in your story settings.") }
        Button {
            objectName: "autosend-to-instagram"
            anchors.left: parent.left
            flat: true
            text: App.text("مدیریت اتصال", "Manage connection")
            onClicked: root.instagramWanted()
        }
    }
    HintLine {
        visible: root.wizard.sendsToRubika
        text: App.text("ارسال فایل با روبیکا (ربات) ناپایداره؛ برای فایل‌ها روبیکا (اکانت) مطمئن‌تره.", "Sending files through Rubika (bot) is unstable; Rubika (account) is more reliable for files.")
    }
}
