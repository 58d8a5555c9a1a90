import QtQuick
import Palindorvex.Core

// A StepFlow whose steps are shown on a drawn phone, each with a SceneGuide:
//
//     SceneFlow {
//         id: flow
//         current: guide.step
//         onBack: guide.goBack()
//         FlowStep { title: …; SceneGuide { phoneWidth: flow.phoneWidth; brand: SceneBrand.Bale; moves: …; Notice { … } } }
//     }
StepFlow {
    id: root

    // Whether the phone stands beside the texts. A low window would show little of both below each other.
    readonly property bool isWide: width >= (height < 450 ? 640 : 860)
    // The width of the phone beside the texts: as much as keeps all of it in sight, but never too small to read.
    // It is 0 in a narrow window, where the phone stands above the texts.
    readonly property real phoneWidth: isWide ? Math.max(240, Math.min(420, 0.76 * (height - 306) + 44)) : 0

    maximumWidth: isWide ? 980 : 560
}
