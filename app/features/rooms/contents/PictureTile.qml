import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// A picture that opens over the window when it is pressed. When it didn't load, a press loads it again.
T.AbstractButton {
    id: root

    required property string address
    required property RoomMedia media
    // The size for which the picture is decoded.
    required property size room
    property real radius: 14
    // The HTTP headers of the request for the picture.
    property var headers: ({})
    property string name: App.text("عکس", "Photo")

    readonly property bool hasFailed: !address || view.item?.status === Image.Error

    function loadAgain() {
        view.active = false;
        kept.askAgain();
        view.active = true;
    }

    readonly property string trouble: Shown.enabled ? App.text("دریافت نشد؛ تلاش مجدد", "Didn't load. Try again") : name

    Accessible.name: hasFailed ? trouble : name
    enabled: address
    onClicked: hasFailed ? loadAgain() : media?.pictureWanted(view.item, address)

    // Asks the service about the file, but only when the picture didn't load: the file may be gone.
    RoomFile {
        id: kept
        media: root.media
        address: root.address
        asksForKind: root.hasFailed
    }
    Loader {
        id: view
        anchors.fill: parent
        sourceComponent: RoundImage {
            source: Pictures.media(root.address, root.headers)
            radius: root.radius
            room: root.room
        }
    }
    Loader {
        anchors.fill: parent
        active: view.item?.status === Image.Loading
        sourceComponent: PictureWait { progress: view.item?.progress ?? 0 }
    }
    Loader {
        anchors.fill: parent
        active: root.hasFailed
        sourceComponent: Rectangle {
            radius: root.radius
            color: Theme.alpha(Theme.onSurface, 14)

            AppIcon {
                anchors { centerIn: parent; verticalCenterOffset: -12 }
                icon: root.Shown.enabled ? "refresh_rounded" : "broken_image_rounded"
                size: 26
                color: Theme.alpha(Theme.onSurface, 120)
            }
            ChatLabel {
                anchors { centerIn: parent; verticalCenterOffset: 16 }
                width: parent.width - 8
                look: ChatTokens.caption
                text: root.trouble
                horizontalAlignment: Text.AlignHCenter
                elide: Text.ElideRight
                Accessible.ignored: true
            }
        }
    }
    Ink {
        anchors.fill: parent
        control: root
        color: "white"
        radius: root.radius
        ringDistance: -3
    }
}
