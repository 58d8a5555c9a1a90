import QtQuick
import Palindorvex.Core

// A user's picture. One that can't be loaded is replaced, and asked for again after a minute.
Image {
    property string address

    source: Avatars.image(address, Avatars.failures)
    fillMode: Image.PreserveAspectCrop
    asynchronous: true
    onStatusChanged: if (status === Image.Error) Avatars.rememberFailure(address)
}
