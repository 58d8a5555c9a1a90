import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// Stands in the place of the steps to link WhatsApp while no link is possible, and shows what is wrong and what
// helps.
StepFlow {
    id: root

    required property accountState account
    // The name of the account that was linked before.
    required property string accountName

    readonly property MessengerTasks tasks: MessengerTasks { messenger: "whatsapp" }

    current: 1
    canGoBack: false

    FlowStep {
        label: App.text("روش اتصال", "Connection method")
    }
    FlowStep {
        label: App.text("اتصال حساب", "Link account")
        title: App.text("وضعیت اتصال", "Connection health")
        next: ""

        Column {
            spacing: 16

            PlatformSurface {
                width: parent.width
                padding: 18

                Column {
                    width: parent.width
                    spacing: 14

                    PanelNote {
                        width: parent.width
                        visible: root.accountName
                        text: App.text("حساب متصل‌شده: ", "Linked account: ") + root.accountName
                    }
                    AccountHealth {
                        width: parent.width
                        account: root.account
                        tasks: root.tasks
                        onReconnectWanted: Router.goNamed("whatsapp-reconnect")
                    }
                }
            }
            PlatformSetupFeedback {
                width: parent.width
                visible: text
                text: SetupTexts.display(root.tasks.refusal)
            }
            Button {
                objectName: "whatsapp-setup-help"
                anchors.horizontalCenter: parent.horizontalCenter
                flat: true
                accent: Theme.onSurfaceVariant
                icon.name: "help_outline_rounded"
                text: App.text("مشکل در اتصال؟", "Trouble connecting?")
                onClicked: help.open()

                OnDemand {
                    id: help

                    PlatformFaqBottomSheet {
                        messenger: "whatsapp"
                        subtitle: Messengers.name("whatsapp")
                    }
                }
            }
        }
    }
}
