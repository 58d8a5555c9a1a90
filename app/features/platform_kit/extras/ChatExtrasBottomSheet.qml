import QtQuick
import QtQuick.Controls
import QtQuick.Layouts
import Palindorvex.Core
import Palindorvex.PlatformKit

// The signature of one chat and the texts that are replaced in all messages to it.
//
//     OnDemand { id: extras; ChatExtrasBottomSheet { onAccepted: … } }       // when it has been saved
//     Button { onClicked: extras.make().edit("bale", chat) }                 // a platform::Chat
//
// The sheet saves by itself, and the messenger's saved chats show the change then.
FormSheet {
    id: root

    readonly property ChatExtras extras: App.watch(root, "chatExtrasProvider")

    function edit(messenger: string, chat: var) { extras.start(messenger, chat); open(); }

    maximumWidth: 720
    title: App.text("امضا و جایگزینی متن", "Signature & text replacements")
    subtitle: extras.title
    isChanged: extras.isChanged
    submitText: isSaving ? App.text("در حال ذخیره…", "Saving…") : App.text("ذخیره تغییرات", "Save changes")
    submit: () => extras.submit()
    onAboutToShow: tabs.focus = true

    // The tabs are made anew at each opening, so that every chat begins at the top of the first tab.
    Loader {
        id: tabs
        width: parent.width
        height: root.room
        active: root.visible
        sourceComponent: ColumnLayout {
            spacing: 12

            Label {
                Layout.fillWidth: true
                text: App.text("این تغییرات فقط روی پیام‌های ارسالی به این چت اعمال می‌شوند؛ پیام‌های منبع تغییری نمی‌کنند.",
                               "Changes apply only to messages sent to this chat. Source messages stay unchanged.")
                font: Theme.font(12)
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
            Notice {
                objectName: "chat-extras-paused"
                Layout.fillWidth: true
                visible: text
                kind: Notice.Warning
                icon: "pause_circle_outline_rounded"
                text: root.extras.pausedNote
            }
            TabBar {
                id: bar
                Layout.fillWidth: true

                TabButton { objectName: "replacements-tab"; text: App.text("جایگزینی متن", "Text replacements") }
                TabButton { objectName: "signature-tab"; text: App.text("امضای خودکار", "Automatic signature") }
            }
            StackLayout {
                Layout.fillWidth: true
                Layout.fillHeight: true
                currentIndex: bar.currentIndex

                Item {
                    ReplacementsTab { anchors.fill: parent; extras: root.extras }
                }
                Item {
                    SignatureTab { anchors.fill: parent; signature: root.extras.signature }
                }
            }
        }
    }
}
