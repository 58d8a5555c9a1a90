import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// Links WhatsApp, step by step. It fills the page of WhatsApp, which has to have loaded its detail.
//
//     WhatsappSetup {
//         onStarted: page.isNew = true              // the link may come about from here on
//         onGuideWanted: …
//     }
//
// `goBack()` leads one step back, and returns false at the first one. The back button of a MessengerScreen calls
// it.
FocusScope {
    id: root

    // Whether WhatsApp was linked before; the preparation is then left out.
    property bool isAgain

    readonly property WhatsappLinking setup: App.watch(root, "whatsappLinkingProvider")

    signal started
    signal connected
    signal guideWanted

    function goBack(): bool { return setup.goBack(); }

    focus: true
    Component.onCompleted: setup.open(isAgain)

    Binding {
        target: root.setup
        property: "window"
        value: Qt.size(root.Window.width, root.Window.height)
    }
    Connections {
        target: root.setup
        function onStarted() { root.started() }
        function onConnected() { root.connected() }
    }
    AccountAccessConsent {
        id: consent
        messenger: "whatsapp"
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
            title: App.text("واتساپ خودتان را وصل کنید", "Connect your own WhatsApp")
            next: App.text("آماده ام", "I'm ready")
            nextIcon: "check_rounded"
            canGoOn: !root.setup.isBusy
            side: App.text("راهنمای اتصال", "Connection guide")
            sideIcon: "menu_book_rounded"
            mark: AccountLinkMark { messenger: "whatsapp"; icon: "devices_rounded" }
            onFinished: root.setup.goOn()
            onTurnedAside: root.guideWanted()

            WhatsappPreparation { }
        }
        FlowStep {
            label: App.text("روش", "Method")
            title: App.text("چطور وصل شویم؟", "How do you want to link?")
            nextIcon: "arrow_forward_rounded"
            canGoOn: !root.setup.isBusy
            side: root.isAgain ? App.text("انصراف", "Cancel") : App.text("مرحله قبل", "Previous step")
            sideIcon: root.isAgain ? "close_rounded" : "arrow_back_rounded"
            mark: AccountLinkMark { messenger: "whatsapp"; icon: "route_rounded" }
            onFinished: consent.ask()
            onTurnedAside: root.isAgain ? Router.goBack() : root.setup.goBack()

            WhatsappMethod {
                setup: root.setup
                isAgain: root.isAgain
            }
        }
        WhatsappCodeStep {
            setup: root.setup
            isIncluded: root.setup.method === WhatsappLinking.ByPicture
            label: App.text("اسکن کد", "Scan")
            title: App.text("کد را با واتساپ اسکن کنید", "Scan the code with WhatsApp")
            how: App.text("«افزودن دستگاه» را بزنید و دوربین را روی این کد بگیرید.",
                          "Tap Link a device and point the camera at this code.")
        }
        FlowStep {
            isIncluded: root.setup.method === WhatsappLinking.ByCode
            label: App.text("شماره", "Number")
            title: App.text("شماره واتساپ را بنویسید", "Enter your WhatsApp number")
            next: isBusy ? App.text("در حال فرستادن کد", "Sending code") : App.text("دریافت کد", "Get code")
            nextIcon: "link_rounded"
            side: App.text("مرحله قبل", "Previous step")
            sideIcon: "arrow_back_rounded"
            isBusy: root.setup.isBusy
            mark: AccountLinkMark { messenger: "whatsapp"; icon: "dialpad_rounded" }
            onFinished: root.setup.goOn()
            onTurnedAside: root.setup.goBack()

            Column {
                spacing: 12

                PlatformSurface {
                    width: parent.width

                    PhoneNumberField {
                        objectName: "whatsapp-phone"
                        focus: true
                        width: parent.width
                        enabled: !root.setup.isBusy
                        text: root.setup.phone
                        onTextChanged: root.setup.phone = text
                        onAccepted: root.setup.goOn()
                    }
                }
                PlatformSetupFeedback {
                    width: parent.width
                    visible: text
                    text: root.setup.error
                }
                StepLead {
                    width: parent.width
                    text: App.text("همان شماره ای که واتساپ روی آن است. کد اتصال برای همین شماره ساخته می شود.",
                                   "The number WhatsApp runs on. The link code is made for this number.")
                }
            }
        }
        WhatsappCodeStep {
            setup: root.setup
            isIncluded: root.setup.method === WhatsappLinking.ByCode
            label: App.text("کد اتصال", "Link code")
            title: App.text("این کد را در واتساپ بنویسید", "Type this code into WhatsApp")
            how: App.text("«افزودن دستگاه» را بزنید، بعد پایین صفحه «اتصال با شماره تلفن» را.",
                          "Tap Link a device, then Link with phone number at the bottom.")
        }
    }
}
