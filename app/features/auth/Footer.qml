import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The copyright notice below the sign-in card.
Item {
    implicitHeight: Math.max(48, notice.implicitHeight + 24)

    Divider {
        width: parent.width
        color: Theme.alpha(Theme.primary, 50)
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
