import QtQuick
import Palindorvex.Core

Item {
    Text {
        anchors.centerIn: parent
        text: "۴۰۴"
        font: Theme.font(120, 800)
    }
}
