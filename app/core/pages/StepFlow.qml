import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A task in steps, one at a time. The page says which one is on; the flow slides to it, and leads on and back.
//
//     StepFlow {
//         current: setup.step
//         isUnsaved: setup.isStarted             // asks before the page is left, however that happens
//         onBack: setup.goBack()                 // from any step but the first
//
//         FlowStep {
//             label: App.text("شماره", "Number")
//             title: …; error: setup.error
//             next: App.text("دریافت کد", "Get code"); isBusy: setup.isSending; onFinished: setup.sendCode()
//             TextField { width: parent.width; … }
//         }
//         FlowStep { … }
//     }
FocusScope {
    id: root

    required property int current
    property bool isUnsaved
    property bool canGoBack: place > 0
    // Whether the task is a form: in a card, with the numbers of its steps above. Otherwise its buttons stand
    // at the foot of the page.
    property bool isForm
    // Tells whether a step of a form can be pressed in the row of numbers.
    property var canReach: step => step < current
    // What stands above the numbers of a form, such as what the form makes.
    property Component heading
    // What goes with every step of a form: beside it where there is room, above it otherwise.
    property Component aside
    default property list<FlowStep> steps

    readonly property FlowStep step: steps[current]
    readonly property var included: Array.from(steps).filter(step => step.isIncluded)
    readonly property int place: included.indexOf(step)
    readonly property bool isWide: isForm && aside && width - 2 * Theme.gutter(Window.width) >= 960
    property real maximumWidth: isWide ? Theme.pageWidth : isForm ? 760 : 560
    readonly property real side: Math.max(Theme.gutter(Window.width), (width - maximumWidth) / 2)

    signal back
    signal chosen(int step)

    BackGuard {
        id: guard
        active: root.enabled && (root.canGoBack || root.isUnsaved)
        holdsPage: root.enabled && root.isUnsaved
        onBackRequested: root.canGoBack ? root.back() : question.open()
        onLeaveRequested: question.open()
    }
    DiscardQuestion {
        id: question
        isNeeded: root.isUnsaved
        onAccepted: guard.leave()
    }

    Loader {
        id: strip
        anchors { top: parent.top; topMargin: root.isForm ? 0 : 20 }
        x: root.side
        width: parent.width - 2 * x
        active: !root.isForm && root.included.length > 1
        sourceComponent: segments
    }
    Flickable {
        id: view
        anchors { top: strip.bottom; topMargin: root.isForm ? 0 : 12; bottom: foot.top }
        width: parent.width
        contentHeight: main.height + 20
        boundsBehavior: Flickable.StopAtBounds
        clip: true
        focus: true

        Item {
            x: root.side
            width: parent.width - 2 * x
            height: main.height

            Column {
                id: main
                anchors.left: parent.left
                width: parent.width - (root.isWide ? 340 : 0)
                topPadding: root.isForm ? 20 : 8
                spacing: 20
                transform: Translate { id: way }

                Loader {
                    width: parent.width
                    visible: active
                    active: root.isForm && root.heading
                    sourceComponent: root.heading
                }
                Loader {
                    width: parent.width
                    visible: active
                    active: root.isForm
                    sourceComponent: dots
                }
                Loader {
                    width: parent.width
                    // A Loader that was emptied keeps the height of what it showed, so `active` is asked too.
                    visible: active && height
                    active: root.isForm && root.aside && !root.isWide
                    sourceComponent: root.aside
                }
                Rectangle {
                    id: card

                    readonly property real padding: root.isForm ? 20 : 0

                    width: parent.width
                    height: column.height + 2 * padding
                    radius: 16
                    color: root.isForm ? Theme.surfaceContainerHighest : "transparent"
                    border.width: root.isForm ? 1 : 0
                    border.color: Theme.outline

                    Column {
                        id: column
                        x: card.padding
                        y: card.padding
                        width: parent.width - 2 * x
                        spacing: 16

                        StepStage {
                            width: parent.width
                            steps: Array.from(root.steps)
                            current: root.current
                            // The next step begins at its top. What is in sight glides there while the steps change.
                            onCurrentChanged: {
                                gliding.from = -view.contentY;
                                gliding.restart();
                                view.contentY = 0;
                            }
                        }
                        Divider {
                            width: parent.width
                            visible: root.isForm
                        }
                        Loader {
                            width: parent.width
                            visible: active
                            active: root.isForm
                            sourceComponent: bar
                        }
                        // The error stands below the buttons of a form, so that they keep their place.
                        Notice {
                            width: parent.width
                            visible: text
                            kind: Notice.Error
                            text: root.step.error

                            IntoSight { }
                        }
                    }
                }
            }
            // The part beside the form stays in sight as long as it fits.
            Loader {
                anchors.right: parent.right
                y: Math.max(20, Math.min(view.contentY + 20, main.height - height))
                width: 320
                active: root.isWide
                sourceComponent: root.aside
            }
        }
        ScrollBar.vertical: ScrollBar { }
    }
    SoftAnimation {
        id: gliding
        target: way
        property: "y"
        to: 0
        duration: Theme.duration(320)
    }
    Rectangle {
        id: foot
        anchors { bottom: parent.bottom; bottomMargin: PageInsets.bottom }
        width: parent.width
        height: root.isForm || !root.step.next ? 0 : 75
        visible: height
        color: Theme.surface

        Divider {
            width: parent.width
        }
        Loader {
            x: root.side
            y: 12
            width: parent.width - 2 * x
            active: !root.isForm
            sourceComponent: bar
        }
    }
    Component {
        id: segments

        StepStrip {
            labels: root.included.map(step => step.label)
            current: root.place
        }
    }
    Component {
        id: dots

        StepDots {
            labels: root.included.map(step => step.label)
            current: root.place
            canReach: root.canReach
            onChosen: step => root.chosen(step)
        }
    }
    Component {
        id: bar

        StepBar {
            step: root.step
            isForm: root.isForm
        }
    }
}
