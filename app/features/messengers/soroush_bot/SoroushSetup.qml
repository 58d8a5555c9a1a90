import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// Connects a bot of Soroush Plus by its token: SoroushSetup { page: root.bot }
PlatformSetupFlow {
    id: root

    required property BotPage page

    readonly property int shownStep: step
    readonly property OnDemand help: OnDemand {
        parent: root

        PlatformFaqBottomSheet {
            messenger: root.messenger
            subtitle: root.page.texts.title
        }
    }

    messenger: "soroush"
    guides: SoroushGuides.all
    isBusy: page.isConnecting
    error: page.error
    onShownStepChanged: page.clearErrors()
    onConnecting: page.connectBot()
    onHelpWanted: help.open()

    BotTokenField {
        page: root.page
    }
}
