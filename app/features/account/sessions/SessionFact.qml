import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Row {
    id: root

    required property string icon
    required property string text

    spacing: 5

    AppIcon {
        anchors.verticalCenter: parent.verticalCenter
        icon: root.icon
        size: 14
        color: Theme.onSurfaceVariant
    }
    Label {
        text: root.text
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
    }
}
