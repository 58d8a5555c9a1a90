import QtQuick
import Palindorvex.Pickers

// Pops up from its tail: at the reading start for what comes in, at the end for an answer.
TourPop {
    property bool isAnswer

    anchors.left: isAnswer ? undefined : parent.left
    anchors.right: isAnswer ? parent.right : undefined
    transformOrigin: isAnswer === LayoutMirroring.enabled ? Item.BottomLeft : Item.BottomRight
}
