import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.ProgressBar {
    id: control

    property color color: Theme.primary

    Accessible.name: App.text("پیشرفت", "Progress")
    implicitWidth: 200
    implicitHeight: 6

    contentItem: Item {
        clip: control.indeterminate

        Rectangle {
            id: bar
            // The place of the bar while nobody knows how long the work takes: it runs through from start to
            // end, again and again.
            property real run: -0.4

            x: !control.indeterminate ? control.mirrored ? parent.width - width : 0
                                      : (control.mirrored ? 0.6 - run : run) * parent.width
            width: (control.indeterminate ? 0.4 : control.position) * parent.width
            height: parent.height
            radius: height / 2
            color: control.color

            Behavior on width {
                enabled: !control.indeterminate
                NumberAnimation {
                    duration: Theme.duration(250)
                    easing.type: Easing.OutCubic
                }
            }
            NumberAnimation on run {
                running: control.indeterminate && control.visible && !Theme.reducedMotion
                from: -0.4
                to: 1
                duration: 1400
                loops: Animation.Infinite
                easing.type: Easing.InOutQuad
            }
        }
    }
    background: Rectangle {
        radius: height / 2
        color: Theme.alpha(control.color, 30)
    }
}
