import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The product's rights line.
Rectangle {
    id: root

    property color accent: Theme.primary

    implicitHeight: Math.max(48, notice.implicitHeight + 24)
    color: "transparent"

    Rectangle {
        width: parent.width
        height: 1
        color: Theme.alpha(root.accent, 50)
    }
    Label {
        id: notice
        anchors.centerIn: parent
        width: parent.width
        text: App.rights
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
}
