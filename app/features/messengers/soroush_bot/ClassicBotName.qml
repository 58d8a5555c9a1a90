import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// The name by which the messenger's search finds the bot, with a button that copies it.
Item {
    id: root

    required property classicTexts texts

    implicitHeight: name.visible ? name.height : missing.height

    GuideCopyField {
        id: name
        width: parent.width
        visible: value
        label: root.texts.searchLabel
        value: root.texts.searchName
    }
    Notice {
        id: missing
        width: parent.width
        visible: !name.visible
        text: App.text("برای نمایش نام کاربری ربات، اتصال را دوباره بررسی کنید.",
                       "Refresh the connection to show your bot’s username.")
    }
}
