import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.ImageEditor

T.AbstractButton {
    id: control

    property color color: EditorColors.raised
    property color ink: EditorColors.ink

    implicitWidth: Math.max(96, label.implicitWidth + 40)
    implicitHeight: 44
    contentItem: Text {
        id: label
        text: control.text
        font: Theme.font(14, 700)
        color: control.ink
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
    }
    background: Rectangle {
        radius: 12
        color: control.color

        Ink {
            anchors.fill: parent
            control: control
            color: control.ink
            radius: 12
        }
    }
}
