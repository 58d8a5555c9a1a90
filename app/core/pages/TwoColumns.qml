import QtQuick

// Two columns of cards, the second one narrower, or below the first where they have no room side by side.
//
//     TwoColumns { width: parent.width; FlowCard { … } side: [OptionsCard { … }, TipsCard { … }] }
Item {
    id: root

    default property alias main: main.data
    property alias side: side.data
    property alias spacing: main.spacing
    // The width from which the columns stand side by side.
    property real enough: 880

    readonly property bool isWide: width >= enough

    implicitHeight: isWide ? Math.max(main.height, side.height) : main.height + 16 + side.height

    Column {
        id: main
        anchors.left: parent.left
        width: root.isWide ? 0.6 * (parent.width - 16) : parent.width
        spacing: 16
    }
    Column {
        id: side
        anchors.right: parent.right
        y: root.isWide ? 0 : main.height + 16
        width: root.isWide ? 0.4 * (parent.width - 16) : parent.width
        spacing: 16
    }
}
