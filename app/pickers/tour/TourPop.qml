import QtQuick
import Palindorvex.Pickers

// Lets its content pop in as `t` goes from 0 to 1, out of its middle or another `transformOrigin`.
Item {
    property real t: 0

    implicitWidth: childrenRect.width
    implicitHeight: childrenRect.height
    opacity: Tour.beat(t, 0, 1)
    scale: Tour.popScale(t)
}
