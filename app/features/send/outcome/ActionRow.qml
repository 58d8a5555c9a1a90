import QtQuick
import QtQuick.Layouts

// Buttons side by side in the middle, or as wide as a narrow page under each other. Each fills its place.
GridLayout {
    readonly property bool isWide: parent.width >= 480

    anchors.horizontalCenter: parent.horizontalCenter
    width: isWide ? implicitWidth : parent.width
    columns: isWide ? 4 : 1
    columnSpacing: 10
    rowSpacing: 10
}
