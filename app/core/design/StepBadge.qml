import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The number of a step in a form, on a coloured disc.
GradientBox {
    required property int number

    implicitWidth: 24
    implicitHeight: 24
    radius: 12
    from: Theme.brand
    to: "#339EEB"
    Accessible.ignored: true

    Label {
        anchors.centerIn: parent
        text: App.digits(parent.number)
        font: Theme.font(12, 900)
        color: "white"
        Accessible.ignored: true
    }
}
