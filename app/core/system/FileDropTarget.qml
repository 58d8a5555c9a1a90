import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Frames its content while files are dragged over it.
Item {
    id: root

    property bool listening: true
    property string label
    property real borderRadius: 16
    property real margin: 0
    property DropZoneListener listener: DropZoneListener {}
    readonly property bool hovering: listening && listener.hovering
    default property alias content: area.data

    // The dropped files, each with `bytes` and `name`.
    signal files(var files)
    // Some dropped files were too large, and are left out. `someLeftOut` is true when others were small
    // enough.
    signal oversize(bool someLeftOut)

    implicitWidth: area.childrenRect.width
    implicitHeight: area.childrenRect.height

    Connections {
        target: root.listener
        enabled: root.listening
        function onFiles(files) {
            root.files(files);
        }
        function onOversize(someLeftOut) {
            root.oversize(someLeftOut);
        }
    }

    Item {
        id: area
        anchors.fill: parent
    }
    Rectangle {
        anchors.fill: parent
        anchors.margins: root.margin
        visible: root.hovering
        radius: root.borderRadius
        color: Theme.alpha(Theme.primary, 20)
        border.color: Theme.primary
        border.width: 2

        Label {
            objectName: "dropLabel"
            anchors.centerIn: parent
            text: root.label
            font: Theme.font(14, 800)
            color: Theme.primary
        }
    }
}
