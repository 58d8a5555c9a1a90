import QtQuick
import Palindorvex.Core

// A user's picture, round. One that can't be loaded is replaced, and asked for again after a minute.
RoundImage {
    id: root

    property string address

    radius: width / 2
    source: Avatars.image(address, Avatars.failures)
    onStatusChanged: if (status === Image.Error) Avatars.rememberFailure(address)
}
