import QtQuick
import Palindorvex.Core

Item {
    implicitWidth: 9
    implicitHeight: 30

    Divider {
        anchors.centerIn: parent
        height: 18
        vertical: true
        color: Theme.alpha(Theme.outline, 120)
    }
}
