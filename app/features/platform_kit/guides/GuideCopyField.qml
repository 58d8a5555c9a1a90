import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.PlatformKit

// A value that the user needs in the messenger, and copies with a press. When disabled, it is only shown.
//
//     GuideCopyField { width: parent.width; label: App.text("دستور", "Command"); value: "/newbot" }
T.AbstractButton {
    id: root

    required property string label
    required property string value

    readonly property color edge: copying.hasFailed ? Theme.error : ink
    readonly property color ink: copying.isCopied ? Theme.primary : Theme.outline
    readonly property string caption: copying.isCopied ? App.text("در کلیپ‌بورد کپی شد", "Copied to clipboard") : label

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    horizontalPadding: 16
    verticalPadding: 12
    text: label + ": " + value
    onClicked: copying.copy()

    Copying {
        id: copying
        value: root.value
    }
    contentItem: Item {
        implicitWidth: 240
        implicitHeight: words.height

        AppIcon {
            id: mark
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            visible: root.Shown.enabled
            icon: copying.isCopied ? "check_rounded" : "content_copy_rounded"
            size: 18
            color: copying.isCopied ? Theme.primary : Theme.onSurfaceVariant
        }
        Column {
            id: words
            anchors { left: parent.left; leftMargin: mark.visible ? 30 : 0; right: parent.right }
            spacing: 2

            Label {
                width: parent.width
                text: root.caption
                font: Theme.labelSmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
                Accessible.role: copying.isCopied ? Accessible.AlertMessage : Accessible.StaticText
            }
            Label {
                width: parent.width
                text: App.leftToRight(root.value)
                font: Theme.font(14, 800)
                color: copying.isCopied ? Theme.primary : Theme.onSurface
                wrapMode: Text.WrapAnywhere
            }
            Label {
                width: parent.width
                visible: copying.hasFailed
                text: App.text("خطای غیرمنتظره‌ای رخ داده است. لطفاً بعداً تلاش کنید",
                               "Unexpected error occurred. Please try again later")
                font: Theme.labelSmall
                color: Theme.error
                wrapMode: Text.Wrap
                Accessible.role: Accessible.AlertMessage
            }
        }
    }
    background: Rectangle {
        radius: 12
        color: copying.isCopied ? Theme.alpha(Theme.primary, 10) : PlatformDesign.fill
        border.width: 1
        border.color: root.edge

        Behavior on border.color {
            ColorAnimation { duration: Theme.duration(180) }
        }
        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }
}
