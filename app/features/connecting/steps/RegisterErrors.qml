import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The reasons why chats in which /start was sent could not be added. A screen reader reads them when they appear.
//
//     RegisterErrors { width: parent.width; visible: page.errors.length; errors: page.errors }
Rectangle {
    id: root

    // A list of `botLog`.
    required property var errors

    implicitHeight: column.height + 28
    radius: 14
    color: Theme.alpha(PlatformDesign.error, Theme.dark ? 26 : 14)
    border.width: 1
    border.color: Theme.alpha(PlatformDesign.error, 70)

    Column {
        id: column
        x: 14
        y: 14
        width: parent.width - 28
        spacing: 8

        Item {
            width: parent.width
            height: title.height

            AppIcon {
                id: sign
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: "error_outline_rounded"
                size: 18
                color: PlatformDesign.error
            }
            Label {
                id: title
                anchors { left: sign.right; leftMargin: 8; right: parent.right }
                text: App.text("چت اضافه نشد", "The chat couldn't be added")
                font: Theme.font(13, 800)
                color: PlatformDesign.error
                wrapMode: Text.Wrap
                Accessible.role: Accessible.AlertMessage
                Accessible.name: text
            }
        }
        Repeater {
            model: root.errors.slice(0, 3)

            Label {
                required property var modelData

                width: column.width
                text: StepTexts.registerErrorLine(modelData)
                font: Theme.font(13)
                lineHeight: 1.15
                wrapMode: Text.Wrap
                Accessible.role: Accessible.AlertMessage
            }
        }
        Label {
            width: parent.width
            text: SetupTexts.display(App.text(
                "این مشکل را برطرف کنید، دوباره /start را در همان چت بفرستید و «بررسی چت‌ها» را بزنید.",
                "Fix this, send /start in the same chat again and tap Check chats."))
            font: Theme.font(12)
            color: Theme.onSurfaceVariant
            lineHeight: 1.15
            wrapMode: Text.Wrap
        }
    }
}
