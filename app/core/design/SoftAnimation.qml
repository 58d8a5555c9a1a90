import QtQuick
import Palindorvex.Core

// How things come to their places: quickly, then settling. What shall catch the eye goes a little beyond.
//
//     Behavior on width { SoftAnimation { } }
NumberAnimation {
    property bool overshoots

    duration: Theme.duration(250)
    easing.type: Easing.BezierSpline
    easing.bezierCurve: overshoots ? [0.34, 1.56, 0.64, 1, 1, 1] : [0.22, 1, 0.36, 1, 1, 1]
}
