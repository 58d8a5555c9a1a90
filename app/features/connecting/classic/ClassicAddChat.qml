import QtQuick
import QtQuick.Controls
import QtQuick.Layouts
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// Adds chats to a bot, over its page, with written steps:
//
//     OnDemand { id: adding; ClassicAddChat { messenger: "soroush" } }
//     … onAdd: adding.make().openFor("group")           // the type of chats that is shown
PlatformChatBrowser {
    id: root

    property string type

    function openFor(shownType: string) { [type = shownType, open()]; }

    title: App.text("افزودن چت", "Add Chat")
    subtitle: panel.item?.adding.texts.subtitle ?? ""

    // Each time it opens, it begins anew.
    Loader {
        id: panel
        anchors.fill: parent
        focus: true
        active: root.visible
        sourceComponent: FocusScope {
            id: ways

            readonly property ClassicChatAdding adding: App.watch(ways, "classicChatAddingProvider")

            Component.onCompleted: adding.open(root.messenger, root.type)

            PlatformBrowserTabs {
                id: tabs
                x: 20
                width: parent.width - 40
                height: visible ? implicitHeight : 0
                visible: ways.adding.texts.findsChats
                enabled: !ways.adding.isBusy
                labels: [App.text("با آیدی یا لینک", "By ID or link"),
                         App.text("با ارسال /start", "By sending /start")]
                onCurrentIndexChanged: ways.adding.way = currentIndex
            }
            StackLayout {
                anchors { top: tabs.bottom; topMargin: 12; bottom: parent.bottom }
                width: parent.width
                currentIndex: ways.adding.way

                ClassicWay {
                    id: byAddress
                    adding: ways.adding
                    onDone: root.close()

                    ClassicLookup {
                        adding: ways.adding
                        onFound: chat => byAddress.reveal(chat)
                        onStartWanted: tabs.currentIndex = ClassicChatAdding.ByStart
                    }
                }
                ClassicWay {
                    adding: ways.adding
                    onDone: root.close()

                    ClassicStart {
                        adding: ways.adding
                    }
                }
            }
        }
    }
}
