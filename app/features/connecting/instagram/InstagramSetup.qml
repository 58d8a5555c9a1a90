import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// Connects an Instagram page, step by step. It fills the page of Instagram, which has to have loaded its detail.
//
//     InstagramSetup {
//         isAgain: page.isLinked
//         onStarted: page.isNew = true              // the connection may come about from here on
//         onGuideWanted: …
//         onCancelled: …                            // back to the page as it was; only again
//     }
//
// `goBack()` leads one step back, and returns false at the first one. The back button of a MessengerScreen calls
// it.
FocusScope {
    id: root

    // Whether the page was connected before; the preparation is then left out.
    property bool isAgain

    readonly property InstagramSignIn setup: App.watch(root, "instagramSignInProvider")

    signal started
    signal connected
    signal guideWanted
    signal cancelled

    function goBack(): bool { return setup.goBack(); }

    focus: true
    Component.onCompleted: setup.open(isAgain)

    Connections {
        target: root.setup
        function onStarted() { root.started() }
        function onConnected() { root.connected() }
        function onCancelled() { root.cancelled() }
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
            title: App.text("پیج اینستاگرام خود را وصل کنید", "Connect your Instagram page")
            next: App.text("آماده ام", "I'm ready")
            nextIcon: "check_rounded"
            canGoOn: !root.setup.isBusy
            side: App.text("راهنمای اتصال", "Connection guide")
            sideIcon: "menu_book_rounded"
            mark: AccountLinkMark { messenger: "instagram"; icon: "verified_user_outlined" }
            onFinished: root.setup.goOn()
            onTurnedAside: root.guideWanted()

            InstagramPreparation {
                isOffered: root.setup.isOffered
            }
        }
        FlowStep {
            label: App.text("ورود", "Sign in")
            title: App.text("با اینستاگرام وارد شوید", "Sign in with Instagram")
            next: App.text("ورود با اینستاگرام", "Sign in with Instagram")
            nextIcon: "open_in_new_rounded"
            canGoOn: root.setup.isOffered
            side: root.isAgain ? App.text("انصراف", "Cancel") : App.text("مرحله قبل", "Previous step")
            sideIcon: root.isAgain ? "close_rounded" : "arrow_back_rounded"
            isBusy: root.setup.isBusy
            mark: AccountLinkMark { messenger: "instagram"; icon: "login_rounded" }
            onFinished: root.setup.goOn()
            onTurnedAside: root.setup.goBack()

            Column {
                spacing: 12

                StepLead {
                    width: parent.width
                    text: App.text("صفحه ورود اینستاگرام باز می شود. وارد همین پیج شوید، دسترسی پالیندورکس را تایید کنید و به اینجا برگردید.",
                                   "Instagram's sign-in page opens. Sign in to this page, allow Palindorvex and come back here.")
                }
                PlatformSetupFeedback {
                    width: parent.width
                    visible: text
                    text: root.setup.error
                }
                InstagramUnavailable {
                    width: parent.width
                    visible: !root.setup.isOffered
                }
                Notice {
                    width: parent.width
                    kind: Notice.Warning
                    text: App.text("صفحه ورود در مرورگر باز می شود. ورود را همان جا انجام دهید، نه در اپ اینستاگرام.",
                                   "The sign-in page opens in a browser. Sign in there, not in the Instagram app.")
                }
                InstagramPrivacy {
                    width: parent.width
                }
                InstagramVpnHint {
                    width: parent.width
                }
            }
        }
        FlowStep {
            label: App.text("تایید", "Confirm")
            title: App.text("در اینستاگرام تایید کردید؟", "Did you allow it on Instagram?")
            next: App.text("تایید کردم، بررسی کن", "I allowed it, check")
            nextIcon: "verified_outlined"
            side: App.text("باز کردن دوباره", "Open again")
            sideIcon: "open_in_new_rounded"
            isBusy: root.setup.isBusy
            mark: AccountLinkMark { messenger: "instagram"; icon: "task_alt_rounded" }
            onFinished: root.setup.goOn()
            onTurnedAside: root.setup.openPage()

            InstagramConfirmation {
                setup: root.setup
            }
        }
    }
}
