import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// One step of a TokenSetup: what the user does in the messenger to get a token, shown in a scene.
FlowStep {
    id: root

    required property TokenGuide guide
    required property int place
    required property real phoneWidth

    readonly property tokenStep step: guide.steps[place]
    readonly property bool isFirst: !place
    readonly property bool isBot: guide.messenger !== "eitaa"

    isIncluded: step.title
    label: step.label
    title: step.title
    next: step.done
    nextIcon: "check_rounded"
    side: !isFirst ? App.text("مرحله قبل", "Previous step")
        : isBot ? App.text("باز کردن BotFather", "Open BotFather") : App.text("باز کردن توومیرل",
            "Open Tovmirel")
    sideIcon: isFirst ? "open_in_new_rounded" : "arrow_back_rounded"
    onFinished: guide.goOn()
    onTurnedAside: isFirst ? StepTexts.openLink(guide.site) : guide.goBack()

    SceneGuide {
        phoneWidth: root.phoneWidth
        brand: root.guide.brand
        moves: root.step.scene
        caution: root.step.caution

        Label {
            width: parent.width
            visible: text
            text: root.step.lead
            font: Theme.font(14)
            lineHeight: 1.25
            wrapMode: Text.Wrap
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
                text: modelData
            }
        }
        Flow {
            width: parent.width
            visible: root.step.copyValue || root.isFirst
            spacing: 8

            GuideCopyField {
                readonly property real besideSkip: parent.width - skip.width - parent.spacing

                width: skip.visible && besideSkip >= 200 ? besideSkip : parent.width
                visible: value
                label: root.step.copyLabel
                value: root.step.copyValue
            }
            Button {
                id: skip
                objectName: root.guide.messenger + "-setup-have-token"
                visible: root.isFirst
                height: 56
                flat: true
                icon.name: "fast_forward_rounded"
                text: root.isBot ? App.text("توکن را دارم", "I have a token")
                                 : App.text("توکن توومیرل را دارم", "I already have a Tovmirel token")
                onClicked: root.guide.skip()
            }
        }
        Notice {
            width: parent.width
            visible: text
            icon: "lightbulb_outline_rounded"
            text: root.step.hint
        }
        Button {
            objectName: "rubika-setup-account"
            anchors.left: parent.left
            visible: root.isFirst && root.guide.messenger === "rubika"
            flat: true
            icon.name: "phone_rounded"
            text: Messengers.name("rubika_plus")
            onClicked: Router.goNamed("rubika_plus")
        }
    }
}
