import QtQuick
import QtQuick.Layouts

// Buttons side by side in the middle of the page. On a narrow page they stand below each other, as wide as the
// page, if each sets `Layout.fillWidth`.
GridLayout {
    readonly property bool isWide: parent.width >= 480

    anchors.horizontalCenter: parent.horizontalCenter
    width: isWide ? implicitWidth : parent.width
    columns: isWide ? 4 : 1
    columnSpacing: 10
    rowSpacing: 10
}
