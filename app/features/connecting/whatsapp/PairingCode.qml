import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.PlatformKit

// The code that the user types into WhatsApp. A press copies it.
T.AbstractButton {
    id: root

    required property string code

    readonly property color tint: copying.isCopied ? PlatformDesign.success : Theme.primary

    objectName: "whatsapp-pairing-code"
    implicitHeight: implicitContentHeight
    text: App.text("کد تلفن", "Pairing code") + ": " + code
    onClicked: copying.copy()

    Copying {
        id: copying
        value: root.code
    }
    contentItem: Column {
        spacing: 10

        Rectangle {
            width: parent.width
            height: 76
            radius: 16
            color: Theme.alpha(Theme.primary, Theme.dark ? 30 : 18)
            border.width: 1
            border.color: Theme.alpha(root.tint, 90)

            Ink {
                anchors.fill: parent
                control: root
                color: Theme.primary
                radius: parent.radius
            }
            Row {
                anchors.centerIn: parent
                spacing: 12

                Label {
                    anchors.verticalCenter: parent.verticalCenter
                    width: Math.min(implicitWidth, root.width - 70)
                    text: App.leftToRight(root.code)
                    font.family: "Poppins"
                    font.pixelSize: 30
                    font.weight: Font.Bold
                    font.letterSpacing: 6
                    fontSizeMode: Text.HorizontalFit
                    minimumPixelSize: 16
                    color: Theme.primary
                    Accessible.ignored: true
                }
                AppIcon {
                    anchors.verticalCenter: parent.verticalCenter
                    icon: copying.isCopied ? "check_rounded" : "content_copy_rounded"
                    size: 20
                    color: root.tint
                }
            }
        }
        Label {
            width: parent.width
            text: copying.hasFailed ? App.text("کپی نشد. کد را خودتان بنویسید.",
                                               "It could not be copied. Type the code yourself.")
                : copying.isCopied ? App.text("کپی شد", "Copied")
                : App.text("برای کپی، روی کد بزنید.", "Tap the code to copy it.")
            font: Theme.font(12)
            color: copying.isCopied ? PlatformDesign.success : Theme.onSurfaceVariant
            horizontalAlignment: Text.AlignHCenter
            Accessible.role: copying.isCopied || copying.hasFailed ? Accessible.AlertMessage
                                                                   : Accessible.StaticText
        }
    }
}
