import QtQuick
import QtQuick.Controls
import QtQml.Models
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// Leads through the guides for connecting a messenger, one in each step. The last step also shows the content that
// is written in it, such as the field for a token; the page connects with that.
//
//     PlatformSetupFlow {
//         messenger: "soroush"
//         guides: setup.guides
//         isBusy: setup.isConnecting
//         error: setup.error
//         onConnecting: setup.connect()
//         onHelpWanted: help.open()
//
//         PlatformTokenField { focus: true; width: parent.width; text: setup.token; onTextChanged: setup.token = text }
//     }
//
// `stepContent` shows something else in every step, which then has no buttons.
FocusScope {
    id: root

    required property string messenger
    property alias guides: flow.guides
    // The number of the current step, from 1 on.
    property alias step: flow.step
    property alias isBusy: flow.isBusy
    property alias error: flow.error
    property alias hasStepActions: flow.hasStepActions
    property alias canConnect: flow.canConnect
    property Component stepContent
    default property Component credential

    signal connecting
    signal helpWanted

    SetupFlow {
        id: flow
        hasStepActions: true
        canConnect: true
        hasContent: root.stepContent
    }
    Instantiator {
        id: made

        // `count` doesn't change for the objects that are added while the page is still being created.
        property int ready

        model: flow.steps
        onObjectAdded: ++ready
        onObjectRemoved: --ready

        FlowStep {
            id: step

            required property setupStep modelData
            required property int index

            readonly property bool isLast: index === flow.steps.length - 1

            label: modelData.label
            progress: modelData.progress
            title: modelData.heading
            subtitle: modelData.subtitle
            isBusy: flow.isBusy
            canGoOn: !flow.isBusy
            next: flow.offersNext ? App.text("انجام دادم", "Done")
                : !flow.offersConnect ? ""
                : flow.isBusy ? App.text("در حال اتصال ربات…", "Connecting bot…")
                : App.text("بررسی اتصال", "Check connection")
            nextIcon: flow.offersConnect ? "link_rounded" : "check_rounded"
            side: flow.offersPrevious && next ? App.text("مرحله قبل", "Previous step") : ""
            sideIcon: "arrow_back_rounded"
            onFinished: flow.offersConnect ? root.connecting() : flow.next()
            onTurnedAside: flow.previous()

            Column {
                spacing: 12

                GuideBlockRenderer {
                    width: parent.width
                    rows: step.modelData.rows
                }
                PlatformSetupFeedback {
                    width: parent.width
                    visible: text
                    text: flow.error
                }
                Loader {
                    width: parent.width
                    visible: active
                    active: root.stepContent || (step.isLast && root.credential)
                    focus: true
                    sourceComponent: root.stepContent || root.credential
                }
                Button {
                    objectName: root.messenger + "-setup-have-token"
                    anchors.horizontalCenter: parent.horizontalCenter
                    visible: !step.isLast && flow.offersNext
                    enabled: !flow.isBusy
                    flat: true
                    icon.name: "key_rounded"
                    text: App.text("توکن را دارم", "I have a token")
                    onClicked: flow.skip()
                }
                Button {
                    objectName: root.messenger + "-setup-help"
                    anchors.horizontalCenter: parent.horizontalCenter
                    flat: true
                    accent: Theme.onSurfaceVariant
                    icon.name: "help_outline_rounded"
                    text: App.text("مشکل در اتصال؟", "Trouble connecting?")
                    onClicked: root.helpWanted()
                }
            }
        }
    }
    Loader {
        anchors.fill: parent
        focus: true
        active: made.ready && made.ready === flow.steps.length
        sourceComponent: StepFlow {
            steps: Array.from({ length: made.ready }, (_, place) => made.objectAt(place))
            current: flow.step - 1
            canGoBack: flow.offersPrevious && !flow.isBusy
            onBack: flow.previous()
        }
    }
}
