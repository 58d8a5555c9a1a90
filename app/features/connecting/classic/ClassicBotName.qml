import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// What finds the bot in the messenger's search.
Item {
    id: root

    required property ClassicChatAdding adding

    implicitHeight: name.visible ? name.height : missing.height

    GuideCopyField {
        id: name
        width: parent.width
        visible: value
        label: root.adding.texts.nameLabel
        value: root.adding.searchName
    }
    Notice {
        id: missing
        width: parent.width
        visible: !name.visible
        text: App.text("برای نمایش نام کاربری ربات، اتصال را دوباره بررسی کنید.",
                       "Refresh the connection to show your bot’s username.")
    }
}
