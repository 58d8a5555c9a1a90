import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// One word that was gathered. A sparkle tells that the AI has just added it.
Rectangle {
    id: root

    required property newsWord modelData
    property color tint

    signal removed

    implicitWidth: word.width + 46
    implicitHeight: 34
    radius: 17
    color: Theme.alpha(tint, 20)
    border.width: 1
    border.color: Theme.alpha(tint, 60)

    Row {
        id: word
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        spacing: 4

        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            visible: root.modelData.isSuggested
            icon: "sparkles"
            size: 14
            color: root.tint
        }
        Label {
            anchors.verticalCenter: parent.verticalCenter
            width: Math.min(implicitWidth, (root.parent?.width ?? 0) - 64)
            text: root.modelData.text
            elide: Text.ElideRight
            font: Theme.font(13, 600)
            color: root.tint
        }
    }
    ToolButton {
        objectName: "remove-" + root.modelData.text
        anchors { left: word.right; leftMargin: 2; verticalCenter: parent.verticalCenter }
        implicitWidth: 32
        implicitHeight: 32
        icon.name: "close"
        icon.width: 14
        icon.height: 14
        icon.color: root.tint
        text: App.text("حذف «%1»", "Remove \"%1\"").arg(root.modelData.text)
        onClicked: root.removed()
    }
}
