import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A text for other programs, to be copied as it stands.
Rectangle {
    id: root

    required property string text
    required property string label

    implicitHeight: Math.max(48, place.height + 20)
    radius: 12
    color: Theme.surface
    border.width: 1
    border.color: Theme.outline

    Item {
        id: place
        anchors {
            left: parent.left
            leftMargin: 12
            right: copy.left
            rightMargin: 4
            verticalCenter: parent.verticalCenter
        }
        height: shown.height

        TextEdit {
            id: shown
            LayoutMirroring.enabled: false
            width: parent.width
            text: root.text
            textFormat: TextEdit.PlainText
            font.family: "monospace"
            font.pixelSize: Theme.font(13).pixelSize
            color: Theme.onSurface
            selectionColor: Theme.alpha(Theme.primary, 80)
            selectedTextColor: Theme.onSurface
            readOnly: true
            selectByMouse: true
            wrapMode: TextEdit.WrapAnywhere
            horizontalAlignment: TextEdit.AlignLeft
            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
    }
    ToolButton {
        id: copy
        objectName: "copy"
        anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
        icon.name: "content_copy_rounded"
        icon.width: 18
        text: App.text("کپی", "Copy")
        onClicked: App.copy(root.text, App.text("کپی شد.", "Copied."))
    }
}
