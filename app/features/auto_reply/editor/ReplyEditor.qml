import QtQuick
import Palindorvex.Core
import Palindorvex.AutoReply

// The form that makes or changes a rule, in three steps: the event, the messages and the reply.
StepFlow {
    id: root

    required property AutoReplyController replies

    readonly property AutoReplyForm form: replies.form
    readonly property bool isSaving: replies.isSaving
    readonly property string backText: App.text("قبلی", "Back")
    readonly property string nextText: App.text("بعدی", "Next")

    signal cancelled

    isForm: true
    current: form.step
    // Leaving is also asked about while the rule is being saved: if the service refuses it, the form would be gone.
    isUnsaved: form.isChanged || isSaving
    canReach: step => !isSaving && form.reachable[step]
    onBack: isSaving || form.goBack()
    onChosen: step => form.goToStep(step)
    heading: ReplyEditorHead {
        isNew: root.form.isNew
        enabled: !root.isSaving
        onCancelled: root.cancelled()
    }

    FlowStep {
        label: App.text("رویداد", "Event")
        icon: "zap"
        title: App.text("وقتی چه اتفاقی افتاد؟", "When should it answer?")
        subtitle: App.text("این پاسخ خودکار به چی جواب بده؟", "What should this auto reply answer?")
        error: root.form.error
        next: root.nextText
        side: App.text("انصراف", "Cancel")
        onFinished: root.form.goOn()
        onTurnedAside: root.cancelled()

        EventStep {
            form: root.form
            meter: root.replies.meter
        }
    }
    FlowStep {
        label: App.text("پیام‌ها", "Messages")
        icon: "tag"
        title: App.text("برای کدوم پیام‌ها؟", "Which ones?")
        subtitle: App.text("به همه جواب بده یا فقط به پیام‌هایی که کلمه‌های خاصی دارن؟", "All of them, or only messages with certain words?")
        error: root.form.error
        next: root.nextText
        side: root.backText
        sideIcon: "arrow_back_rounded"
        onFinished: root.form.goOn()
        onTurnedAside: root.form.goBack()

        MessagesStep { form: root.form }
    }
    FlowStep {
        label: App.text("جواب", "Reply")
        icon: "autoReply"
        title: App.text("چه جوابی بده؟", "What should it say?")
        subtitle: App.text("متنی که فرستاده می‌شه. اسم مخاطب هم می‌تونه توش باشه.", "What gets sent. It can include the person's name.")
        error: root.form.error
        next: App.text("ذخیره", "Save")
        nextIcon: "check"
        isBusy: root.isSaving
        side: root.backText
        sideIcon: "arrow_back_rounded"
        onFinished: root.replies.submit()
        onTurnedAside: root.form.goBack()

        ReplyStep {
            form: root.form
            enabled: !root.isSaving
            onAccepted: root.replies.submit()
        }
    }
}
