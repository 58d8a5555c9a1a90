import QtQuick
import QtQuick.Controls
import QtQuick.Layouts
import Palindorvex.Core
import Palindorvex.Connecting
import Palindorvex.Messengers

// A panel over a bot's page in which chats are added by following written steps:
//
//     OnDemand { id: adding; ClassicAddChat { messenger: "soroush" } }
//     … onAdd: adding.make().openFor("group")           // the type of chats that is shown
PlatformChatBrowser {
    id: root

    property string type

    function openFor(shownType: string) {
        type = shownType;
        open();
    }

    title: App.text("افزودن چت", "Add Chat")
    subtitle: panel.item?.texts.subtitle ?? ""

    // The content is created each time the panel opens, so that adding begins anew.
    Loader {
        id: panel
        anchors.fill: parent
        focus: true
        active: root.visible
        sourceComponent: FocusScope {
            id: ways

            readonly property ChatAdding adding: App.watch(ways, "chatAddingProvider")
            readonly property classicTexts texts: ClassicGuide.texts(adding.bot)
            readonly property bool isDone: adding.face === ChatAdding.Done

            // Removes the messages about the last chat before the next one is added.
            function begin() { adding.choose(adding.kind); }

            Component.onCompleted: {
                adding.open(root.messenger);
                adding.choose(ClassicGuide.firstKind(root.messenger, root.type));
            }

            PlatformBrowserTabs {
                id: tabs
                x: 20
                width: parent.width - 40
                height: visible ? implicitHeight : 0
                visible: ways.adding.words.canLookUp
                enabled: !ways.adding.isBusy
                labels: [App.text("با آیدی یا لینک", "By ID or link"),
                         App.text("با ارسال /start", "By sending /start")]
                onCurrentIndexChanged: ways.begin()
            }
            StackLayout {
                anchors { top: tabs.bottom; topMargin: 12; bottom: parent.bottom }
                width: parent.width
                currentIndex: ways.isDone ? 2 : tabs.visible ? tabs.currentIndex : 1

                ClassicWay {
                    ClassicLookup {
                        adding: ways.adding
                        texts: ways.texts
                        onStartWanted: tabs.currentIndex = 1
                    }
                }
                ClassicWay {
                    ClassicStart {
                        adding: ways.adding
                        texts: ways.texts
                    }
                }
                Loader {
                    active: ways.isDone
                    sourceComponent: ClassicWay {
                        ClassicDone {
                            adding: ways.adding
                            onClosed: root.close()
                            onNextWanted: {
                                ways.begin();
                                tabs.forceActiveFocus();
                            }
                        }
                    }
                }
            }
        }
    }
}
