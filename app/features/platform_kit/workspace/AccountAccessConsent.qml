import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Asks the user to agree before the application signs in to their account, if this build's store demands that.
// Otherwise `accepted` comes at once.
//
//     AccountAccessConsent { id: consent; messenger: "whatsapp"; onAccepted: setup.signIn() }
//     Button { onClicked: consent.ask() }
Item {
    id: root

    required property string messenger

    signal accepted

    function ask() { AccountAccess.needsConsent(messenger) ? question.open() : accepted(); }

    OnDemand {
        id: question

        ConfirmDialog {
            id: dialog
            objectName: "account-access-consent"
            maximumWidth: 440
            closePolicy: Popup.CloseOnEscape
            icon: "privacy_tip_outlined"
            accent: Theme.primary
            title: "اجازه دسترسی به حساب"
            message: AccountAccess.consentText(root.messenger)
            cancelText: "انصراف"
            confirmText: "می‌پذیرم و ادامه"
            canConfirm: agreed.checked
            onAboutToShow: agreed.checked = false
            onAccepted: root.accepted()

            CheckBox {
                id: agreed
                objectName: "account-access-consent-check"
                width: parent.width
                text: "متن بالا را خواندم و می‌پذیرم"
            }
        }
    }
}
