import QtQuick
import Palindorvex.Core

// The product's logo and name.
Row {
    id: root

    spacing: 10

    Image {
        anchors.verticalCenter: parent.verticalCenter
        height: 32
        width: 32
        source: "qrc:/assets/images/logo-header.png"
        sourceSize: Qt.size(64, 64)
        mipmap: true
    }
    Text {
        anchors.verticalCenter: parent.verticalCenter
        text: App.text("پالیندورکس", "Palindorvex")
        font: Theme.font(16, 900)
        color: Theme.primary
    }
}
