import QtQuick
import Palindorvex.Core

Item {
    implicitWidth: 9
    implicitHeight: 30

    Rectangle {
        anchors.centerIn: parent
        width: 1
        height: 18
        color: Theme.alpha(Theme.outline, 120)
    }
}
