import QtQuick
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Rooms

// What opens over a conversation when a picture or a video in it is pressed. It stays whatever happens to the
// message below.
Item {
    id: root

    required property RoomMedia media

    // Handlers of the rows below would feel what is done in a viewer: disable them meanwhile.
    readonly property bool isOpen: picture.made?.visible || video.made?.visible || false

    // What is on this device needs no network. A GIF has no still picture that could fly.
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
