import QtQuick

// A bar that stands for a line of text in one of the drawings.
Rectangle {
    anchors.left: parent?.left
    height: 4
    radius: 2
}
