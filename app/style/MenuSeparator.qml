import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.MenuSeparator {
    implicitHeight: 9
    implicitWidth: 100
    verticalPadding: 4
    contentItem: Rectangle {
        implicitHeight: 1
        color: Theme.outline
    }
}
