import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.Button {
    id: control
    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    contentItem: Text {
        text: control.text
        font: control.font
    }
}
