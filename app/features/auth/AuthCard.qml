import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Auth

// The card with both steps of signing in, of which one is shown at a time.
FocusScope {
    id: root

    required property AuthForm form

    implicitHeight: steps.height + 64

    SoftShadow {
        anchors.fill: parent
        blur: 48
        offset: 16
        color: Theme.alpha(Theme.shadow, Theme.dark ? 110 : 26)
    }
    // A coloured ground below the card's own shows as a strip along the upper edge, and follows the card's
    // corners.
    Rectangle {
        anchors.fill: parent
        radius: 24
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop {
                position: 0
                color: Theme.brand
            }
            GradientStop {
                position: 1
                color: "#339EEB"
            }
        }
    }
    Rectangle {
        anchors.fill: parent
        anchors.topMargin: 4
        radius: 22
        color: Theme.surfaceContainerHighest
        border.color: Theme.outline
    }

    Column {
        id: steps
        anchors.horizontalCenter: parent.horizontalCenter
        y: 32
        width: parent.width - (parent.width < 400 ? 40 : 64)
        spacing: 20

        Image {
            anchors.horizontalCenter: parent.horizontalCenter
            source: "qrc:/assets/images/logo-header.png"
            height: 60
            width: 60
            sourceSize: Qt.size(120, 120)
            Accessible.ignored: true
        }
        Crossfade {
            width: parent.width
            showsSecond: root.form.isCodeStep
            first: Label {
                text: App.text("ورود به پالیندورکس", "Sign in to Palindorvex")
                font: Theme.font(22, 800)
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
                Accessible.role: Accessible.Heading
            }
            second: SentTo {
                phone: root.form.sentTo
                onClicked: root.form.editNumber()
            }
        }
        Crossfade {
            width: parent.width
            showsSecond: root.form.isCodeStep
            first: PhoneField {
                form: root.form
                focus: !root.form.isCodeStep
            }
            second: PinInput {
                form: root.form
                focus: root.form.isCodeStep
            }
        }
        AuthNotice {
            width: parent.width
            notice: root.form.notice
            onActionClicked: root.form.runNoticeAction()
        }
        AuthButton {
            objectName: "sendCode"
            width: parent.width
            visible: !root.form.isCodeStep
            text: root.form.waitLabel || App.text("دریافت کد تأیید", "Get the code")
            icon.name: root.form.waitLabel ? "hourglass_top_rounded" : "arrow_forward_rounded"
            active: root.form.canSendCode
            loading: root.form.isSendingCode
            onClicked: root.form.sendCode()
        }
        AuthButton {
            objectName: "verifyCode"
            width: parent.width
            visible: root.form.isCodeStep
            text: root.form.waitLabel || App.text("ورود", "Login")
            icon.name: root.form.waitLabel ? "hourglass_top_rounded" : "login_rounded"
            active: root.form.canVerifyCode
            loading: root.form.isVerifyingCode
            onClicked: root.form.verifyCode()
        }
        TermsRow {
            width: parent.width
            visible: !root.form.isCodeStep
        }
        ResendSection {
            width: parent.width
            visible: root.form.offersResend
            wait: root.form.resendWait
            loading: root.form.isSendingCode
            onClicked: root.form.sendCode()
        }
    }
}
