import QtQuick
import Palindorvex.Core

// The round picture of a user. When it can't be loaded, a stand-in takes its place, and for a minute it isn't
// asked for again.
RoundImage {
    id: root

    property string address

    radius: width / 2
    source: Avatars.image(address, Avatars.failures)
    onStatusChanged: if (status === Image.Error) Avatars.rememberFailure(address)

    Connections {
        target: Outage
        function onEnded() { Avatars.forgetFailures() }
    }
}
