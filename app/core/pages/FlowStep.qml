import QtQuick
import Palindorvex.Core

// One step of a StepFlow: its content, and the buttons that lead on from it.
QtObject {
    default property Component content
    // What stands above the title, such as a drawing.
    property Component mark

    // The name of the step in the row of all steps.
    property string label
    // Whether the step takes part in the task, as some do only for some users.
    property bool isIncluded: true

    // How far the task has come, in words above the title.
    property string progress
    property string title
    property string subtitle
    property string icon

    // The words on the button that leads on. Without them, there is none.
    property string next: App.text("ادامه", "Continue")
    property string nextIcon
    property bool canGoOn: true
    // Whether that button is only outlined, since another one in the step is more likely to be the right one.
    property bool isNextOutlined
    property bool isBusy
    // Why the task does not go on.
    property string error

    // The words on a second button, such as one that leads back. Without them, there is none.
    property string side
    property string sideIcon
    property bool canTurnAside: !isBusy

    signal finished
    signal turnedAside
}
