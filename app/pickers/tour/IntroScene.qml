import Palindorvex.Core
import Palindorvex.Pickers

// A drawn scene of a tour. Where the user wants less motion, it stands still at a telling moment.
LoopBuilder {
    readonly property real time: running ? t : 0.8
    // The opacity of what is drawn: it fades out at the end, before the scene begins again.
    readonly property real stay: 1 - Tour.beat(time, 0.92, 1)

    rounds: 2.8
    running: !reduceMotion
}
