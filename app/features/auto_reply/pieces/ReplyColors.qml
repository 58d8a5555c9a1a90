pragma Singleton
import QtQuick
import Palindorvex.Core

// The colours that automatic replies have besides those of the theme.
QtObject {
    // The gradient of an answer's bubble, from the reading start on.
    readonly property list<color> answer: ["#0D9488", Theme.brand]
    readonly property color teal: answer[0]
    readonly property color amber: Theme.dark ? "#F59E0B" : "#B45309"
}
