import QtQuick
import Palindorvex.Pickers

// Pops up from its tail: at the reading start for what comes in, at the end for an answer.
TourPop {
    property bool isAnswer

    anchors { left: parent.left; leftMargin: isAnswer ? parent.width - width : 0 }
    transformOrigin: isAnswer === LayoutMirroring.enabled ? Item.BottomLeft : Item.BottomRight
}
