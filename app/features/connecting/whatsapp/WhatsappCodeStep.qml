import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The step that shows the QR code or the code to type, and checks whether WhatsApp is linked.
FlowStep {
    id: root

    required property WhatsappLinking setup
    // Explains what the user does with the code in WhatsApp.
    required property string how

    next: setup.isChecking ? App.text("در حال بررسی اتصال", "Checking connection")
                           : App.text("بررسی اتصال", "Check connection")
    nextIcon: "verified_outlined"
    side: App.text("کد جدید", "New code")
    sideIcon: "refresh_rounded"
    isBusy: setup.isBusy
    onFinished: setup.goOn()
    onTurnedAside: setup.renew()

    Column {
        spacing: 14

        PlatformSurface {
            width: parent.width

            Loader {
                id: place

                readonly property string shown: root.setup.pairingCode + root.setup.picture

                width: parent.width
                // A new code makes a new ExpiringChallenge, so that its time begins anew even if the service names
                // none.
                onShownChanged: {
                    active = false;
                    active = true;
                }
                onLoaded: appearing.restart()
                sourceComponent: root.setup.pairingCode ? code : root.setup.picture != "" ? picture : waiting

                NumberAnimation {
                    id: appearing
                    target: place
                    property: "opacity"
                    from: 0
                    to: 1
                    duration: Theme.duration(300)
                }
            }
        }
        PlatformSetupFeedback {
            width: parent.width
            visible: text
            text: root.setup.error
        }
        PlatformSurface {
            width: parent.width

            HowTo {
                width: parent.width
                steps: [
                    App.text("واتساپ را در گوشی باز کنید. اندروید: منوی سه نقطه › دستگاه های مرتبط. آیفون: تنظیمات › دستگاه های مرتبط.",
                             "Open WhatsApp on your phone. Android: three-dot menu › Linked devices. iPhone: Settings › Linked devices."),
                    root.how,
                    App.text("وقتی واتساپ نوشت دستگاه وصل شد، «بررسی اتصال» را بزنید.",
                             "When WhatsApp says the device is linked, tap Check connection.")
                ]
            }
        }
        Notice {
            width: parent.width
            visible: text
            icon: "hourglass_empty_rounded"
            text: root.setup.pending
            Accessible.role: Accessible.AlertMessage

            IntoSight { }
        }

        Component {
            id: code

            ExpiringChallenge {
                expiresAt: root.setup.expiresAt
                PairingCode { code: root.setup.pairingCode }
            }
        }
        Component {
            id: picture

            ExpiringChallenge {
                expiresAt: root.setup.expiresAt
                QrPicture { source: root.setup.picture }
            }
        }
        Component {
            id: waiting

            Item {
                implicitHeight: 216

                BusyIndicator {
                    anchors.centerIn: parent
                    visible: root.setup.isBusy
                }
                AppIcon {
                    anchors.centerIn: parent
                    visible: !root.setup.isBusy
                    icon: root.setup.step === WhatsappLinking.Pairing ? "pin_rounded" : "qr_code_2_rounded"
                    size: 96
                }
            }
        }
    }
}
