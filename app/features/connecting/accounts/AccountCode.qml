import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The step in which the user writes the code that the messenger has sent, and reads where to find it.
Column {
    id: root

    required property AccountSignIn setup
    required property string messenger

    readonly property string app: StepTexts.accountApp(messenger)
    readonly property bool isEitaa: messenger === "eitaa_account"

    spacing: 12

    StepLead {
        objectName: "account-code-sent"
        width: parent.width
        visible: text
        text: root.setup.codeSent
        textFormat: Text.StyledText
        Accessible.name: text.replace(/<\/?b>/g, "")
    }
    PlatformSurface {
        width: parent.width

        TextField {
            objectName: "account-code"
            focus: true
            width: parent.width
            enabled: !root.setup.isBusy
            label: App.text("کد ورود", "Login code")
            placeholderText: root.isEitaa ? "-----" : "------"
            font.family: Theme.bodyLarge.family
            font.pixelSize: 24
            font.weight: Font.Bold
            font.letterSpacing: 8
            horizontalAlignment: TextInput.AlignHCenter
            inputMethodHints: Qt.ImhDigitsOnly
            validator: CodeFormatter { maximum: root.isEitaa ? 32 : 6 }
            text: root.setup.code
            onTextChanged: root.setup.code = text
            onAccepted: root.setup.goOn()
            // A refused code is selected, so that the next one replaces it.
            onEnabledChanged: if (enabled && root.setup.error) selectAll()
        }
    }
    PlatformSetupFeedback {
        width: parent.width
        visible: text
        text: root.setup.error
    }
    Label {
        width: parent.width
        topPadding: 4
        text: App.text("کد کجا می آید؟", "Where does the code come?")
        font: Theme.font(15, 800)
        wrapMode: Text.Wrap
        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
    StepLead {
        width: parent.width
        color: Theme.onSurface
        text: root.messenger === "rubika_plus"
            ? App.text("روبیکا کد را در خود اپ روبیکا، با پیامک یا با تماسی که کد را می خواند می فرستد. فقط آخرین کد را بنویسید.",
                       "Rubika sends the code in the Rubika app, by text message or by a call that reads it out. Enter only the latest code.")
            : App.text("%1 کد را معمولا در خود اپ %1 می فرستد و گرنه با پیامک. فقط آخرین کد را بنویسید.",
                       "%1 usually sends the code inside the %1 app, otherwise by text message. Enter only the latest code.").arg(root.app)
    }
    Notice {
        width: parent.width
        icon: "schedule_rounded"
        // An account that has to keep its number shows "Resend code" in place of "Change number".
        text: root.setup.fixedPhone
            ? App.text("کد نیامد یا اشتباه بود؟ چند دقیقه صبر کنید و با «ارسال مجدد کد» دوباره بفرستید.",
                       "No code, or a wrong one? Wait a few minutes and send it again with Resend code.")
            : App.text("کد نیامد یا اشتباه بود؟ چند دقیقه صبر کنید و با «تغییر شماره» دوباره بفرستید.",
                       "No code, or a wrong one? Wait a few minutes and send it again with Change number.")
    }
}
