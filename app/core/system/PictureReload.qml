import QtQuick
import Palindorvex.Core

// Loads a picture that has failed again, once the service is back.
//
//     PictureReload { picture: image }
Connections {
    required property Image picture

    target: picture.status === Image.Error ? Outage : null

    // A change of `cache` makes an Image load the same address again.
    function onEnded() {
        picture.cache = !picture.cache;
        picture.cache = !picture.cache;
    }
}
