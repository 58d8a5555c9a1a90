import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Rectangle {
    color: Theme.surface

    BusyIndicator {
        anchors.centerIn: parent
    }
}
