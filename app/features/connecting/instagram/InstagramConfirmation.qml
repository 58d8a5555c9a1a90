import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The step that waits until the user has signed in on Instagram's page in the browser, and shows what the last
// check has found.
Column {
    id: root

    required property InstagramSignIn setup

    spacing: 12

    StepLead {
        objectName: "instagram-setup-waiting"
        width: parent.width
        text: root.setup.isNotYet
            ? App.text("هنوز وصل نشده. اگر در اینستاگرام تایید کرده اید، چند ثانیه بعد دوباره بررسی کنید.",
                       "Not connected yet. If you allowed it on Instagram, check again in a few seconds.")
            : App.text("بعد از تایید در مرورگر، به اینجا برگردید و «تایید کردم، بررسی کن» را بزنید.",
                       "After allowing it in the browser, come back here and tap I allowed it, check.")
        Accessible.role: root.setup.isNotYet ? Accessible.AlertMessage : Accessible.StaticText
    }
    Notice {
        width: parent.width
        visible: root.setup.address
        kind: Notice.Warning
        text: App.text("به جای مرورگر، اپ اینستاگرام باز شد؟ نشانی ورود را کپی کنید و در مرورگر، مثلا کروم، باز کنید.",
                       "Did the Instagram app open instead of a browser? Copy the sign-in link and open it in a browser, such as Chrome.")
    }
    Button {
        objectName: "instagram-setup-copy-link"
        anchors.left: parent.left
        visible: root.setup.address
        flat: true
        icon.name: copying.isCopied ? "check_rounded" : "content_copy_rounded"
        text: copying.isCopied ? App.text("کپی شد", "Copied")
                               : App.text("کپی نشانی ورود", "Copy sign-in link")
        onClicked: copying.copy()

        Copying {
            id: copying
            value: root.setup.address
        }
    }
    PlatformSetupFeedback {
        width: parent.width
        visible: text
        text: root.setup.error
    }
    PlatformSetupFeedback {
        width: parent.width
        visible: copying.hasFailed
        text: App.text("نشانی کپی نشد. دوباره امتحان کنید.", "The link could not be copied. Try again.")
    }
    InstagramPrivacy {
        width: parent.width
    }
}
