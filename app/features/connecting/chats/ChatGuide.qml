import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// One step of an AddChatScreen: what the user does in the messenger before the chat can be added, shown in a
// scene.
FlowStep {
    id: root

    required property ChatAdding adding
    required property int place
    required property real phoneWidth

    readonly property chatStep step: adding.steps[place]
    // The first step for an Eitaa channel offers to skip all others, for users who know the channel's number.
    readonly property bool canSkip: !place && adding.messenger === "eitaa"

    isIncluded: step.title
    label: step.label
    title: step.title
    next: App.text("انجام دادم", "I did it")
    nextIcon: "check_rounded"
    side: canSkip ? App.text("شناسه را دارم", "I have the ID")
                  : step.linkLabel || App.text("مرحله قبل", "Previous step")
    sideIcon: canSkip ? "fast_forward_rounded" : step.link ? "open_in_new_rounded" : "arrow_back_rounded"
    onFinished: adding.goOn()
    onTurnedAside: canSkip ? adding.skip() : step.link ? StepTexts.openLink(step.link) : adding.goBack()

    SceneGuide {
        phoneWidth: root.phoneWidth
        brand: root.adding.brand
        moves: root.step.scene

        StepLead {
            width: parent.width
            visible: text
            text: root.step.lead
        }
        GuideCopyField {
            width: parent.width
            visible: value
            label: root.step.copyLabel
            value: root.step.copyValue
        }
        Notice {
            width: parent.width
            visible: text
            icon: "lightbulb_outline_rounded"
            text: root.step.hint
        }
        BotRights {
            width: parent.width
            visible: rights.length
            title: root.step.rightsTitle
            rights: root.step.rights
        }
        Notice {
            width: parent.width
            visible: text
            kind: Notice.Warning
            text: root.step.warning
        }
        Repeater {
            model: root.step.details

            StepLead {
                required property string modelData

                width: parent.width
                visible: text
                text: modelData
            }
        }
    }
}
