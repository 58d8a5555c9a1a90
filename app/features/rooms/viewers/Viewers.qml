import QtQuick
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Rooms

// The viewers that open over a conversation when a picture or a video in it is pressed. They stay
// open whatever happens to the message.
Item {
    id: root

    required property RoomMedia media

    // Whether a viewer is open. The messages must be disabled meanwhile:
    // drags in the viewer would reach them, too.
    readonly property bool isOpen: picture.made?.visible || video.made?.visible || false

    // Shows the file of this device if it is here, which needs no network. A GIF gives no `place`, since it has no
    // still picture that could fly from there.
    function showPicture(place: Item, address: string) {
        saved.address = address;
        picture.make().show(saved.isHere ? saved.source : Pictures.stored(address), !place, place);
    }
    function showVideo(address: string) {
        media.pause();
        video.make().show(address);
    }

    Connections {
        target: root.media
        function onPictureWanted(place, address) { root.showPicture(place, address); }
        function onVideoWanted(address) { root.showVideo(address); }
    }
    RoomFile {
        id: saved
        media: root.media
        onFailed: error => Toasts.showError(error)
    }
    OnDemand {
        id: picture
        PhotoDialog {
            closesAtStart: true
            actions: Component {
                SaveButton { file: saved }
            }
        }
    }
    OnDemand {
        id: video
        VideoViewer { media: root.media }
    }
}
