import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The bar over a picture or video that fills the window, with the button that closes it and, at the end,
// further ones.
Rectangle {
    id: root

    default property alias actions: end.data
    property bool isShown: true

    signal closed

    height: 56
    color: "#78000000"
    opacity: isShown ? 1 : 0
    visible: opacity > 0

    Behavior on opacity { NumberAnimation { duration: Theme.duration(220) } }

    ToolButton {
        objectName: "photo-close"
        anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
        icon.name: "close"
        icon.color: "white"
        text: App.text("بستن", "Close")
        onClicked: root.closed()
    }
    Item {
        id: end
        anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
        width: childrenRect.width
        height: childrenRect.height
    }
}
