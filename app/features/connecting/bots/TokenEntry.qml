import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting
import Palindorvex.Scenes

// The last step of a TokenSetup: the user writes the token, and sees where the messenger shows it.
FocusScope {
    id: root

    required property tokenPlace place
    required property int brand
    required property Component field
    property string error
    // The width of the drawn phone beside the texts. It is 0 in a narrow window, which shows a small picture
    // instead.
    property real phoneWidth

    implicitHeight: Math.max(texts.height, picture.y + picture.height)

    Column {
        id: texts
        anchors.left: parent.left
        width: parent.width - (root.phoneWidth ? picture.width + 36 : 0)
        spacing: 16

        PlatformSurface {
            width: parent.width

            Loader {
                focus: true
                width: parent.width
                sourceComponent: root.field
            }
        }
        PlatformSetupFeedback {
            width: parent.width
            visible: text
            text: root.error
        }
        Label {
            width: parent.width
            topPadding: 4
            text: App.text("توکن کجاست؟", "Where is the token?")
            font: Theme.font(15, 800)
            Accessible.role: Accessible.Heading
        }
        Item {
            id: explanation
            width: parent.width
            height: Math.max(where.height, root.phoneWidth ? 0 : picture.height)

            StepLead {
                id: where
                anchors.left: parent.left
                width: parent.width - (root.phoneWidth ? 0 : picture.width + 14)
                text: root.place.where
            }
        }
        Notice {
            width: parent.width
            kind: Notice.Warning
            text: root.place.warning
        }
    }
    TelegramScenePlayer {
        id: picture
        anchors.right: parent.right
        y: root.phoneWidth ? 0 : explanation.y
        width: root.phoneWidth || 120
        still: !root.phoneWidth
        brand: root.brand
        controller: SceneController { moves: root.place.scene }
    }
}
