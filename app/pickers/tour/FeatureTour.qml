import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers

// A short introduction in a few steps, shown when a feature is opened for the first time.
//
//     FeatureTour {
//         name: "autosend-intro"
//         colors: ["#4F46E5", "#339EEB"]
//         TourStep { art: CopyScene { } title: …; body: … }
//         onClosed: root.autosend.introSeen()
//     }
Sheet {
    id: root

    // The object names of the buttons begin with it.
    required property string name
    required property list<color> colors
    default property list<TourStep> steps
    property int step: 0
    // The button of the last step. A press on it sends `accepted`.
    property string lastText: App.text("بزن بریم", "Let's go")
    property string lastIcon: "check"
    // Whether the last step has a button that declines, too.
    property bool isOffer

    readonly property bool isLast: step === steps.length - 1

    function go(to) {
        step = Math.max(0, Math.min(steps.length - 1, to));
    }

    maximumWidth: 480
    margins: atBottom ? -1 : 20
    leftPadding: 20
    rightPadding: 20
    bottomPadding: 20
    onAboutToShow: step = 0

    content: [
        TourProgress {
            width: parent.width
            colors: root.colors
            step: root.step
            count: root.steps.length
        },
        SwipeArea {
            width: parent.width
            // The area is as high as the highest page, so that the buttons below stay in their places.
            height: Math.max(...Array.from(pages.children, page => page.height))
            onSwiped: steps => root.go(root.step + steps)

            Item {
                id: pages
                width: parent.width

                Repeater {
                    model: root.steps

                    TourPage {
                        required property TourStep modelData
                        required property int index

                        width: pages.width
                        colors: root.colors
                        content: modelData
                        isCurrent: root.step === index
                    }
                }
            }
        }
    ]
    footer: Item {
        implicitHeight: 72

        Button {
            objectName: root.name + "-close"
            anchors { left: parent.left; bottom: parent.bottom; margins: 20 }
            visible: !root.isLast || root.isOffer
            flat: true
            text: App.text("بستن", "Close")
            onClicked: root.close()
        }
        Row {
            anchors { right: parent.right; bottom: parent.bottom; margins: 20 }
            spacing: 4

            ToolButton {
                objectName: root.name + "-back"
                anchors.verticalCenter: parent.verticalCenter
                visible: root.step > 0
                icon.name: "arrow_back_rounded"
                icon.width: 20
                icon.height: 20
                text: App.text("قبلی", "Back")
                onClicked: root.go(root.step - 1)
            }
            Button {
                objectName: root.name + (root.isLast ? "-start" : "-next")
                icon.name: root.isLast ? root.lastIcon : ""
                text: root.isLast ? root.lastText : App.text("بعدی", "Next")
                onClicked: root.isLast ? root.accept() : root.go(root.step + 1)
            }
        }
    }
}
