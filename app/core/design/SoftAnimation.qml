import QtQuick
import Palindorvex.Core

// The way in which things come to their places: quickly, then settling. With `overshoots`, they first go a
// little beyond, to catch the eye.
//
//     Behavior on width { SoftAnimation { } }
NumberAnimation {
    property bool overshoots

    duration: Theme.duration(250)
    easing.type: Easing.BezierSpline
    easing.bezierCurve: overshoots ? [0.34, 1.56, 0.64, 1, 1, 1] : [0.22, 1, 0.36, 1, 1, 1]
}
