import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Message

// A picture alone, to be looked at closely: the wheel and two fingers make it larger, a pull down closes it.
T.Popup {
    id: root

    required property url source
    property bool isMoving

    objectName: "photo-dialog"
    parent: T.Overlay.overlay
    width: parent?.width ?? 0
    height: parent?.height ?? 0
    modal: true
    focus: true
    closePolicy: T.Popup.CloseOnEscape

    enter: Transition {
        NumberAnimation { property: "opacity"; from: 0; to: 1; duration: Theme.duration(200) }
    }
    exit: Transition {
        NumberAnimation { property: "opacity"; from: 1; to: 0; duration: Theme.duration(150) }
    }
    background: Rectangle {
        color: "#E6000000"
    }
    // Each time it starts with the whole picture.
    contentItem: Loader {
        active: root.visible
        sourceComponent: Item {
            CloseView {
                objectName: "photo-view"
                anchors.fill: parent
                source: root.source
                isMoving: root.isMoving
                onPulledDown: root.close()
            }
            // Keeps the button in sight over a bright picture.
            Rectangle {
                anchors.fill: close
                radius: width / 2
                color: "#80000000"
            }
            ToolButton {
                id: close
                objectName: "photo-close"
                LayoutMirroring.enabled: false
                anchors { left: parent.left; top: parent.top; margins: 16 }
                icon.name: "close"
                icon.color: "white"
                text: App.text("بستن", "Close")
                onClicked: root.close()
            }
        }
    }
}
