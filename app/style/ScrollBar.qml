import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// A scroll bar that is a thin line. It widens and darkens under the pointer.
T.ScrollBar {
    id: control

    implicitWidth: 14
    implicitHeight: 14
    padding: hovered || pressed ? 3 : 5
    minimumSize: orientation === Qt.Horizontal ? Math.min(1, 32 / width) : Math.min(1, 32 / height)
    Accessible.ignored: true
    // Where only the margin is hidden, a bar would be a line from end to end.
    visible: policy !== T.ScrollBar.AlwaysOff && size < 0.97

    contentItem: Rectangle {
        radius: 4
        color: Theme.alpha(Theme.onSurface, control.hovered || control.pressed ? 160 : 120)

        Behavior on color {
            ColorAnimation {
                duration: Theme.duration(250)
            }
        }
    }

    Behavior on padding {
        NumberAnimation {
            duration: Theme.duration(150)
        }
    }
    WheelSteps { }
}
