import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

Rectangle {
    id: root

    required property string messenger
    property real size: 40

    implicitWidth: size
    implicitHeight: size
    radius: 12
    color: PlatformDesign.fill
    border.width: 1
    border.color: Theme.outline

    PlatformBrandIcon {
        anchors.centerIn: parent
        messenger: root.messenger
        size: 0.6 * root.size
        Accessible.ignored: true
    }
}
