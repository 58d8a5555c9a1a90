import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.KitGallery

ServerDrivenChatTab {
    messenger: "soroush"
    chatType: "channel"
    title: App.text("افزودن کانال", "Add a channel")
    steps: samples.steps

    Samples { id: samples }
}
