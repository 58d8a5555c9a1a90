import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.BusyIndicator {
    id: control

    property real stroke: 4
    property color color: Theme.primary

    implicitWidth: 40
    implicitHeight: 40
    Accessible.name: App.text("در حال بارگذاری", "Loading")

    contentItem: ProgressRing {
        visible: control.running
        spinning: control.running
        stroke: control.stroke
        color: control.color
        trackColor: Theme.alpha(control.color, 30)
    }
}
