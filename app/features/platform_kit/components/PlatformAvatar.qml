import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// The picture of an account, a bot or a chat. Its icon stands there while the picture loads, when it can't be
// loaded, and where there is none.
//
//     PlatformAvatar { address: row.avatar; size: 36; icon: "campaign_outlined" }
//     PlatformAvatar { address: page.avatar; icon: "smart_toy_outlined" }          // a bot
Rectangle {
    id: root

    property string address
    property string icon: "person_outline_rounded"
    property color tint: Theme.primary
    property real size: 44
    property real iconSize: Math.round(0.55 * size)
    property bool round

    implicitWidth: size
    implicitHeight: size
    radius: (round ? 0.5 : 0.3) * size
    color: Theme.primaryContainer

    AppIcon {
        anchors.centerIn: parent
        visible: picture.status !== Image.Ready
        icon: root.icon
        size: root.iconSize
        color: root.tint
    }
    RoundImage {
        id: picture
        anchors.fill: parent
        radius: root.radius
        source: PlatformPictures.avatar(root.address)
    }
}
