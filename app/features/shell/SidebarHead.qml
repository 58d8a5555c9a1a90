import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Shell

Item {
    id: root

    signal closed

    implicitHeight: 60

    BrandTitle {
        anchors { left: parent.left; leftMargin: 16; verticalCenter: parent.verticalCenter }
    }
    ToolButton {
        objectName: "closeMenu"
        anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
        icon.name: "close_rounded"
        text: App.text("بستن منو", "Close menu")
        onClicked: root.closed()
    }
    Divider {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
    }
}
