import QtQuick
import Palindorvex.Core

// One step of a StepFlow: its content, and the buttons that lead on from it.
QtObject {
    default property Component content
    // Stands above the title.
    property Component mark

    // In the strip of steps; a step may take part only for some.
    property string label
    property bool isIncluded: true

    // How far that is, above the title.
    property string progress
    property string title
    property string subtitle
    property string icon

    // The way on. Without words, there is none.
    property string next: App.text("ادامه", "Continue")
    property string nextIcon
    property bool canGoOn: true
    property bool isBusy
    // Why it does not go on.
    property string error

    // Another way, such as back. Without words, there is none.
    property string side
    property string sideIcon
    property bool canTurnAside: !isBusy

    signal finished
    signal turnedAside
}
