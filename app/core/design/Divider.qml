import QtQuick
import Palindorvex.Core

Rectangle {
    property bool vertical

    implicitWidth: vertical ? 0.5 : 100
    implicitHeight: vertical ? 100 : 0.5
    color: Theme.outline
}
