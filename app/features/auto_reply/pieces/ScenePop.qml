import QtQuick
import Palindorvex.Pickers

// Lets a bubble pop up from its tail. A message stands at the reading start, and an answer at the end.
TourPop {
    property bool isAnswer

    anchors { left: parent.left; leftMargin: isAnswer ? parent.width - width : 0 }
    transformOrigin: isAnswer === LayoutMirroring.enabled ? Item.BottomLeft : Item.BottomRight
}
