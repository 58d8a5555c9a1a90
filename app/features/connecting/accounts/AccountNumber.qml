import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The step with the phone number to which the code goes. The user writes it, unless the account can only keep its
// own.
Column {
    id: root

    required property AccountSignIn setup
    required property string app
    required property bool isAgain

    signal accepted

    spacing: 12

    PlatformSurface {
        width: parent.width

        Loader {
            width: parent.width
            focus: true
            sourceComponent: root.setup.fixedPhone ? known : written
        }
    }
    PlatformSetupFeedback {
        width: parent.width
        visible: text
        text: root.setup.error
    }
    StepLead {
        width: parent.width
        text: root.isAgain
            ? App.text("اتصال این حساب قطع شده است. کد ورود را به همین شماره می فرستیم؛ چت ها و تنظیمات سر جایشان می مانند.",
                       "This account was signed out. We send the login code to the same number; your chats and settings stay.")
            : root.setup.fixedPhone
            ? App.text("برای اتصال دوباره، کد ورود به همین شماره می آید. با شماره دیگری نمی شود.",
                       "To connect again, the login code comes to this same number. Another number can't be used.")
            : App.text("همان شماره ای که با آن وارد %1 شده اید. کد ورود برای همین شماره می آید.",
                       "The number you use to sign in to %1. The login code comes for this number.")
                 .arg(root.app)
    }

    Component {
        id: written

        PhoneNumberField {
            objectName: "account-phone"
            focus: true
            enabled: !root.setup.isBusy
            text: root.setup.phone
            onTextChanged: root.setup.phone = text
            onAccepted: root.accepted()
        }
    }
    Component {
        id: known

        Item {
            implicitHeight: number.height

            AppIcon {
                id: sign
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: "phone_rounded"
                color: Theme.primary
            }
            Label {
                id: number
                objectName: "account-fixed-phone"
                anchors { left: sign.right; leftMargin: 12; right: lock.left; rightMargin: 12 }
                text: App.leftToRight(root.setup.fixedPhone)
                font: Theme.font(18, 800)
                elide: Text.ElideRight
            }
            AppIcon {
                id: lock
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                icon: "lock_outline_rounded"
                size: 16
            }
        }
    }
}
