import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// A picture alone, to be looked at closely: the wheel and two fingers make it larger, a pull down closes it.
T.Popup {
    id: root

    property url source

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
    contentItem: Item {
        clip: true

        MediaImage {
            id: picture
            width: parent.width
            height: parent.height
            address: root.visible ? root.source : ""
            loadingView: Item {
                BouncingDots { anchors.centerIn: parent; color: "white" }
            }
            errorView: Item {
                AppIcon { anchors.centerIn: parent; icon: "error_outline_rounded"; size: 48; color: "white" }
            }
        }
        PinchHandler {
            target: picture
            minimumScale: 1
            maximumScale: 5
            minimumRotation: 0
            maximumRotation: 0
        }
        WheelHandler {
            target: picture
            property: "scale"
            acceptedModifiers: Qt.NoModifier
            rotationScale: 1 / 300
            onWheel: picture.scale = Math.max(1, Math.min(5, picture.scale))
        }
        DragHandler {
            target: picture.scale > 1 ? picture : null
            onActiveTranslationChanged: if (picture.scale <= 1 && activeTranslation.y > 60) root.close()
        }
        ToolButton {
            objectName: "photo-close"
            LayoutMirroring.enabled: false
            anchors { left: parent.left; top: parent.top; margins: 16 }
            icon.name: "close"
            icon.color: "white"
            text: App.text("بستن", "Close")
            onClicked: root.close()
        }
    }
    onAboutToShow: [picture.scale = 1, picture.x = 0, picture.y = 0]
}
