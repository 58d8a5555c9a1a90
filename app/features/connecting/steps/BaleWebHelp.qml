import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// A folded explanation of where Bale shows a chat's number: BaleWebHelp { width: parent.width }
FoldedHelp {
    title: App.text("شناسه وب چت را از کجا پیدا کنم؟", "Where do I find a chat's web ID?")

    PlatformNumberedSteps {
        width: parent.width
        steps: [
            App.text("نشانی %1 را در مرورگر باز کنید و وارد بله شوید.", "Open %1 in the browser and sign in to Bale.")
               .arg(StepTexts.baleWeb.replace("https://", "")),
            App.text("کانال یا گروه موردنظر را آنجا باز کنید.", "Open the channel or group there."),
            App.text("در نوار آدرس، عدد بعد از %1 را کپی کنید (نمونه را پایین ببینید).",
                     "Copy the number after %1 in the address bar (see the example below).")
               .arg(App.leftToRight("uid=")),
            App.text("عدد یا کل آدرس را در کادر بالا بچسبانید؛ پالیندورکس شناسه را خودش پیدا می‌کند.",
                     "Paste the number, or the whole address, in the box above; Palindorvex finds the ID itself.")
        ]
        extras: ({ 0: open, 2: example })
    }
    Component {
        id: open

        Item {
            implicitHeight: button.height

            Button {
                id: button
                objectName: "open-bale-web"
                anchors.left: parent.left
                outlined: true
                icon.name: "open_in_new_rounded"
                text: App.text("باز کردن بله وب", "Open Bale Web")
                onClicked: StepTexts.openLink(StepTexts.baleWeb)
            }
        }
    }
    Component {
        id: example

        GuideCopyField {
            enabled: false
            label: App.text("نام کاربری، لینک یا شناسه چت", "Username, link or chat ID")
            value: StepTexts.baleWebChat
        }
    }
}
