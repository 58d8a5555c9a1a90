import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// The page of a bot on Soroush Plus, whose steps are written texts and not scenes. No route leads to it yet.
//
//     SoroushWorkspace { messenger: "soroush" }
BotWorkspace {
    id: root

    loadingSetup: PlatformSetupFlowLoading { }
    setup: SoroushSetup {
        page: root.bot
    }
    chats: BotChats {
        id: chats
        page: root.bot
        tasks: root.tasks
        onAdd: adding.make().openFor(chats.saved.type)
    }

    OnDemand {
        id: adding

        ClassicAddChat {
            messenger: root.messenger
        }
    }
}
