import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// Stands in the place of something that a messenger can't do, and says why when it is pressed.
//
//     PlatformUnsupportedLabel { reason: App.text("سروش‌پلاس فقط ارسال می‌کند.", "Soroush Plus only sends.") }
T.AbstractButton {
    id: root

    property string reason

    implicitWidth: implicitContentWidth + 8
    implicitHeight: Math.max(32, implicitContentHeight)
    horizontalPadding: 4
    text: App.text("پشتیبانی نمی‌شود", "Not supported")
    Accessible.description: reason
    onHoveredChanged: tip.visible = hovered
    onClicked: tip.visible = true
    onActiveFocusChanged: if (!activeFocus) tip.visible = hovered

    contentItem: Item {
        implicitWidth: label.implicitWidth + 19
        implicitHeight: label.implicitHeight

        AppIcon {
            id: sign
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            icon: "info_outline_rounded"
            size: 15
            color: Theme.onSurfaceVariant
        }
        Label {
            id: label
            anchors {
                left: parent.left
                right: sign.left
                rightMargin: 4
                verticalCenter: parent.verticalCenter
            }
            text: root.text
            font: Theme.font(12)
            color: Theme.onSurfaceVariant
            horizontalAlignment: Text.AlignRight
            elide: Text.ElideRight
        }
    }
    background: Ink {
        control: root
        radius: 8
    }
    ToolTip {
        id: tip
        text: root.reason
    }
}
