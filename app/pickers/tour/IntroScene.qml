import Palindorvex.Core
import Palindorvex.Pickers

// A scene of the introduction. Where less motion is wanted, it stands at a telling moment.
LoopBuilder {
    readonly property real time: reduceMotion ? 0.8 : t
    // It goes out at the end and begins again.
    readonly property real stay: 1 - Tour.beat(time, 0.92, 1)

    running: !reduceMotion
}
