import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// Signs in to an account of Soroush Plus, Rubika or Eitaa, step by step. It fills the messenger's page, which has
// to have loaded the messenger's detail.
//
//     AccountSetup {
//         messenger: "splus"                       // "rubika_plus" or "eitaa_account"
//         onConnected: page.isNew = true
//         onBotWanted: Router.goNamed("soroush")
//     }
//
// `goBack()` leads one step back, and returns false at the first one. The back button of a MessengerScreen calls
// it.
FocusScope {
    id: root

    required property string messenger
    property int start: AccountSignIn.AtPreparation
    // The service's words on why the account has to sign in again.
    property string reason

    readonly property AccountSignIn setup: App.watch(root, "accountSignInProvider")
    readonly property string app: StepTexts.accountApp(messenger)
    readonly property bool isEitaa: messenger === "eitaa_account"
    readonly property bool isAgain: start === AccountSignIn.Again

    signal connected
    signal botWanted

    function goBack(): bool { return setup.goBack(); }
    function sendCode() { if (setup.checkNumber()) consent.ask(); }

    focus: true
    Component.onCompleted: setup.open(messenger, start, reason)

    Connections {
        target: root.setup
        function onConnected() { root.connected() }
    }
    AccountAccessConsent {
        id: consent
        messenger: root.messenger
        onAccepted: root.setup.goOn()
    }
    StepFlow {
        anchors.fill: parent
        focus: true
        current: root.setup.step
        canGoBack: root.setup.canGoBack
        onBack: root.setup.goBack()

        FlowStep {
            isIncluded: !root.isAgain
            label: App.text("آماده سازی", "Before you start")
            title: App.text("حساب %1 خودتان را وصل کنید", "Connect your own %1 account").arg(root.app)
            next: App.text("آماده ام", "I'm ready")
            nextIcon: "check_rounded"
            canGoOn: !root.setup.isBusy
            side: ({
                splus: App.text("سروش پلاس (ربات)", "Soroush Plus (bot)"),
                eitaa_account: App.text("ایتا (ربات)", "Eitaa (bot)")
            })[root.messenger] ?? App.text("روبیکا (ربات)", "Rubika (bot)")
            sideIcon: "smart_toy_outlined"
            mark: AccountLinkMark { messenger: root.messenger; icon: "phone_rounded" }
            onFinished: root.setup.goOn()
            onTurnedAside: root.botWanted()

            AccountPreparation {
                messenger: root.messenger
            }
        }
        FlowStep {
            label: App.text("شماره", "Number")
            title: root.isAgain ? App.text("دوباره به حساب %1 وارد شوید", "Sign back in to %1").arg(root.app)
                                : App.text("شماره حساب %1 را بنویسید", "Enter your %1 number").arg(root.app)
            next: isBusy ? App.text("در حال فرستادن کد", "Sending code") : App.text("دریافت کد", "Get code")
            nextIcon: "sms_outlined"
            side: root.isAgain ? App.text("انصراف", "Cancel") : App.text("مرحله قبل", "Previous step")
            sideIcon: root.isAgain ? "close_rounded" : "arrow_back_rounded"
            isBusy: root.setup.isBusy
            mark: AccountLinkMark { messenger: root.messenger; icon: "dialpad_rounded" }
            onFinished: root.sendCode()
            onTurnedAside: root.isAgain ? Router.goBack() : root.setup.goBack()

            AccountNumber {
                setup: root.setup
                app: root.app
                isAgain: root.isAgain
                onAccepted: root.sendCode()
            }
        }
        AccountPasswordStep {
            isIncluded: !root.isEitaa && root.setup.asksForPassword
            messenger: root.messenger
            setup: root.setup
        }
        FlowStep {
            label: App.text("کد ورود", "Code")
            title: App.text("کد ورود را بنویسید", "Enter the login code")
            next: isBusy ? App.text("در حال تایید", "Checking")
                         : App.text("تایید و اتصال", "Verify and connect")
            nextIcon: "verified_outlined"
            side: root.setup.fixedPhone ? App.text("ارسال مجدد کد", "Resend code")
                                        : App.text("تغییر شماره", "Change phone number")
            sideIcon: root.setup.fixedPhone ? "refresh_rounded" : "edit_rounded"
            isBusy: root.setup.isBusy
            mark: AccountLinkMark { messenger: root.messenger; icon: "sms_outlined" }
            onFinished: root.setup.goOn()
            onTurnedAside: root.setup.changeNumber()

            AccountCode {
                setup: root.setup
                messenger: root.messenger
            }
        }
        AccountPasswordStep {
            isIncluded: root.isEitaa && root.setup.asksForPassword
            messenger: root.messenger
            setup: root.setup
        }
    }
}
