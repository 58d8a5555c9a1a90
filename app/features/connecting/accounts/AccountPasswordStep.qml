import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The step in which the user writes the password of an account with two-step verification.
FlowStep {
    id: root

    required property string messenger
    required property AccountSignIn setup

    readonly property string app: StepTexts.accountApp(messenger)

    label: App.text("رمز دوم", "Password")
    title: App.text("رمز تایید دو مرحله ای", "Two-step verification password")
    next: App.text("ادامه", "Continue")
    nextIcon: "arrow_forward_rounded"
    side: setup.fixedPhone ? App.text("ارسال مجدد کد", "Resend code")
                           : App.text("تغییر شماره", "Change phone number")
    sideIcon: setup.fixedPhone ? "refresh_rounded" : "edit_rounded"
    isBusy: setup.isBusy
    mark: AccountLinkMark { messenger: root.messenger; icon: "lock_outline_rounded" }
    onFinished: setup.goOn()
    onTurnedAside: setup.changeNumber()

    Column {
        spacing: 12

        StepLead {
            width: parent.width
            color: Theme.onSurface
            text: App.text("حساب شما تایید دو مرحله ای دارد. رمزی را که در %1 گذاشته اید بنویسید؛ لازم نیست خاموشش کنید.",
                           "Your account has two-step verification. Enter the password you set in %1; no need to turn it off.").arg(root.app)
        }
        PlatformSurface {
            width: parent.width

            TextField {
                id: field

                readonly property bool mirrored: LayoutMirroring.enabled

                objectName: "account-password"
                focus: true
                width: parent.width
                enabled: !root.setup.isBusy
                label: App.text("رمز دو مرحله ای", "Two-step password")
                icon: "key_rounded"
                maximumLength: 1024
                echoMode: show.checked ? TextInput.Normal : TextInput.Password
                inputMethodHints: Qt.ImhSensitiveData | Qt.ImhNoPredictiveText | Qt.ImhNoAutoUppercase
                horizontalAlignment: mirrored ? TextInput.AlignRight : TextInput.AlignLeft
                text: root.setup.password
                onTextChanged: root.setup.password = text
                onAccepted: root.setup.goOn()
                trailing: ToolButton {
                    id: show
                    objectName: "account-password-visibility"
                    checkable: true
                    enabled: !root.setup.isBusy
                    // After a password was sent, the field hides what is written again.
                    onEnabledChanged: if (!enabled) checked = false
                    icon.name: checked ? "visibility_off_outlined" : "visibility_outlined"
                    text: checked ? App.text("پنهان کردن رمز", "Hide password")
                                  : App.text("نمایش رمز", "Show password")
                }
            }
        }
        PlatformSetupFeedback {
            width: parent.width
            visible: text
            text: root.setup.error
        }
        Notice {
            width: parent.width
            icon: "shield_outlined"
            text: App.text("رمز فقط برای ورود به %1 به کار می رود و جایی ذخیره نمی شود.",
                           "The password is only used to sign in to %1 and is not stored.").arg(root.app)
        }
    }
}
