import QtQuick

// Stands for a line of text.
Rectangle {
    anchors.left: parent?.left
    height: 4
    radius: 2
}
