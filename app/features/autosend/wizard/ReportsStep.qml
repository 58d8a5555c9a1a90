import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// The wizard's third step: which chat gets the reports.
Column {
    id: root

    required property AutosendWizard wizard

    readonly property string messenger: Messengers.name(wizard.platform)

    signal messengersWanted

    spacing: 12

    HintLine {
        visible: !root.wizard.platform
        text: App.text("لطفاً چت دریافت کننده را انتخاب کنید.", "Please select a receiving chat.")
    }
    ChatChoices {
        objectName: "autosend-reports"
        width: parent.width
        visible: root.wizard.hasStatusChats
        messenger: root.wizard.platform
        model: root.wizard.statusChats
        onPicked: chat => root.wizard.chooseStatusChat(chat)
    }
    MissingChats {
        visible: root.wizard.areStatusChatsTaken
        icon: "comment"
        title: App.text("همه‌ی چت‌های %1 رو مقصد کردی", "All your %1 chats are destinations").arg(root.messenger)
        text: App.text("گزارش‌ها باید توی یه چت دیگه از همون پیام‌رسانِ منبع بیاد. برگرد و تیک یکی از مقصدها رو بردار، یا از بخش پیام‌رسان‌ها یه چت دیگه اضافه کن.", "Reports go to another chat on the same messenger as the source. Go back and untick one of the destinations, or add one more chat in Messengers.")
        onMessengersWanted: root.messengersWanted()
    }
    MissingChats {
        visible: root.wizard.platform && !root.wizard.hasStatusChats && !root.wizard.areStatusChatsTaken
        icon: "comment"
        title: App.text("هنوز چت دیگه‌ای از %1 نداری", "No other %1 chat yet").arg(root.messenger)
        text: App.text("گزارش‌ها باید توی یه چت دیگه از همون پیام‌رسانِ منبع بیاد. از بخش پیام‌رسان‌ها یه چت دیگه اضافه کن و برگرد.", "Reports go to another chat on the same messenger as the source. Add one more chat in Messengers, then come back.")
        onMessengersWanted: root.messengersWanted()

        Label {
            width: parent.width
            text: App.text("ساده‌ترین راه: توی %1 چت خصوصی رباتت رو باز کن و این رو بفرست؛ بعد اینجا نمایش داده می‌شه:", "Easiest: open your bot's private chat on %1 and send this; it then shows up here:").arg(root.messenger)
            font: Theme.font(13)
            lineHeight: 1.25
            wrapMode: Text.Wrap
        }
        Button {
            anchors.left: parent.left
            implicitHeight: 36
            tonal: true
            icon.name: "content_copy_rounded"
            text: App.leftToRight("/start")
            Accessible.name: App.text("کپی /start", "Copy /start")
            onClicked: App.copy("/start", App.text("کپی شد", "Copied"))
        }
    }
}
