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

    readonly property bool isWide: width >= 860
    // Beside the texts, all of the phone is in sight as long as it stays readable. 0 where it stands above them.
    readonly property real phoneWidth: isWide ? Math.max(264, Math.min(420, 0.76 * (height - 306) + 44)) : 0

    maximumWidth: isWide ? 980 : 560
}
