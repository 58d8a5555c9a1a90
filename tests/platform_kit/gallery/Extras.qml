import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// A page on which the signature and the replacements of a chat can be edited.
Item {
    id: root

    required property var chat

    Button {
        objectName: "edit"
        anchors.centerIn: parent
        text: "امضا"
        onClicked: extras.make().edit("telegram", root.chat)
    }
    OnDemand {
        id: extras
        ChatExtrasBottomSheet { }
    }
}
