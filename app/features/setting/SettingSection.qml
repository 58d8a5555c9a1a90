import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Column {
    id: root

    required property string icon
    required property string title
    property string explanation

    spacing: 10

    Row {
        anchors.left: parent.left
        spacing: 8

        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            icon: root.icon
            size: 18
            color: Theme.primary
        }
        Label {
            text: root.title
            font: Theme.font(14, 800)
            color: Theme.primary
            Accessible.role: Accessible.Heading
        }
    }
    Label {
        width: parent.width
        visible: text
        text: root.explanation
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        lineHeight: 1.25
        wrapMode: Text.Wrap
    }
}
