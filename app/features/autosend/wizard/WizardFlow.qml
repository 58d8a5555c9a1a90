import QtQuick
import Palindorvex.Core
import Palindorvex.Autosend

// The wizard that makes or changes a rule, in four steps: the source, the destinations, the reports and the options.
StepFlow {
    id: root

    required property AutosendController autosend

    readonly property AutosendWizard wizard: autosend.wizard
    readonly property bool isSaving: autosend.isSaving
    readonly property string backText: App.text("قبلی", "Back")
    readonly property string nextIcon: "chevron_right_rounded"

    signal cancelled

    // Opens the page where the user connects what this rule needs. When they come back, the wizard is as they left
    // it.
    function leaveFor(page: string) {
        autosend.keepWizard();
        Router.pushNamed(page);
    }

    Component.onDestruction: if (wizard && !wizard.isOpen) wizard.clear()

    isForm: true
    current: wizard.step
    isUnsaved: wizard.isChanged
    canReach: step => !isSaving && wizard.reachable[step]
    onBack: isSaving || wizard.goBack()
    onChosen: step => wizard.goToStep(step)
    heading: WizardHead {
        autosend: root.autosend
        onCancelled: root.cancelled()
    }
    aside: WizardAside {
        wizard: root.wizard
        isBeside: root.isWide
    }

    FlowStep {
        label: App.text("منبع", "Source")
        icon: "channel"
        title: App.text("کجا پست می‌ذاری؟", "Where do you post?")
        subtitle: App.text("کانال یا گروهی رو انتخاب کن که توش پست می‌ذاری. از این به بعد هر پست تازه‌اش خودکار فرستاده می‌شه.", "Pick the channel or group you post in. From now on, every new post there is forwarded automatically.")
        error: root.wizard.error
        nextIcon: root.nextIcon
        onFinished: root.wizard.goOn()

        SourceStep {
            wizard: root.wizard
            onMessengersWanted: root.leaveFor("platforms")
        }
    }
    FlowStep {
        label: App.text("مقصدها", "Destinations")
        icon: "send"
        title: App.text("پست‌ها به کجاها برن؟", "Where should your posts go?")
        subtitle: App.text("هر چندتا کانال، گروه یا چت که می‌خوای، از هر پیام‌رسانی تیک بزن.", "Tick as many channels, groups and chats as you like, on any messenger.")
        error: root.wizard.error
        nextIcon: root.nextIcon
        side: root.backText
        sideIcon: "arrow_back_rounded"
        onFinished: root.wizard.goOn()
        onTurnedAside: root.wizard.goBack()

        TargetsStep {
            wizard: root.wizard
            onMessengersWanted: root.leaveFor("platforms")
            onInstagramWanted: root.leaveFor("instagram")
        }
    }
    FlowStep {
        label: App.text("گزارش", "Updates")
        icon: "bell"
        title: App.text("گزارش‌ها کجا فرستاده بشن؟", "Where should reports go?")
        subtitle: App.text("یه چت از %1 (غیر از منبع) انتخاب کن تا اگه ارسالی به مشکل خورد، اونجا بهت گزارش بدیم. بهترین گزینه، یه چت خصوصیه که فقط خودت می‌بینی.", "Pick a chat on %1 (not the source) where we'll report it if a send runs into trouble. A private chat only you can see works best.").arg(Messengers.name(root.wizard.platform))
        error: root.wizard.error
        nextIcon: root.nextIcon
        side: root.backText
        sideIcon: "arrow_back_rounded"
        onFinished: root.wizard.goOn()
        onTurnedAside: root.wizard.goBack()

        ReportsStep {
            wizard: root.wizard
            onMessengersWanted: root.leaveFor("platforms")
        }
    }
    FlowStep {
        label: App.text("تنظیمات", "Options")
        icon: "sliders"
        title: App.text("تقریباً تمومه! چند تنظیم اختیاری", "Almost done! A few optional settings")
        subtitle: App.text("اگه مطمئن نیستی همین‌طوری بذار؛ هر وقت خواستی بعداً هم عوضشون کن.", "Not sure? Leave them as they are; you can change them any time later.")
        error: root.wizard.error
        next: root.wizard.isEditing ? App.text("ذخیره‌ی تغییرات", "Save changes") : App.text("روشن کردن ارسال خودکار", "Turn on auto-send")
        nextIcon: root.wizard.isEditing ? "check" : "zap"
        isBusy: root.isSaving
        side: root.backText
        sideIcon: "arrow_back_rounded"
        onFinished: root.autosend.submit()
        onTurnedAside: root.wizard.goBack()

        Column {
            enabled: !root.isSaving
            spacing: 20

            OptionsColumn {
                width: parent.width
                options: root.wizard.options
            }
            Loader {
                width: parent.width
                active: root.wizard.options.hasInstagram
                visible: active
                sourceComponent: InstagramCard { options: root.wizard.options }
            }
        }
    }
}
