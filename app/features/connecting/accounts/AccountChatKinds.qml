import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Connecting

// Which kind of chat is to be added.
Flickable {
    id: root

    required property AccountChatAdding adding
    // Beside the content; a ring around it has its place there.
    property real side

    contentHeight: column.height
    clip: true
    ScrollBar.vertical: ScrollBar { }

    Column {
        id: column
        x: root.side
        width: parent.width - 2 * x
        topPadding: 12
        bottomPadding: 28
        spacing: 12

        Label {
            width: parent.width
            text: App.text("به کجا پیام بفرستیم؟", "Where should messages go?")
            font: Theme.font(20, 900)
            wrapMode: Text.Wrap
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        StepLead {
            width: parent.width
            bottomPadding: 4
            text: root.adding.addsAnyChat
                ? App.text("هر چتی که حساب شما دارد را می توانید اضافه کنید، حتی کانال های دیگران. لازم " +
                           "نیست مدیر باشید.",
                           "Add any chat your account has, even other people's channels. You don't need " +
                           "to be an admin.")
                : App.text("حساب شما گروه ها و کانال هایش را خودش نشان می دهد؛ لازم نیست کسی را مدیر کنید.",
                           "Your account shows its own groups and channels; no one needs to be made an " +
                           "admin.")
        }
        Repeater {
            model: root.adding.kinds

            KindCard {
                required property addableKind modelData
                required property int index

                objectName: "account-add-type-" + modelData.type
                width: column.width
                place: index
                focus: index === 0
                icon.name: modelData.icon
                tint: modelData.tint
                title: modelData.title
                subtitle: modelData.subtitle
                onClicked: root.adding.choose(modelData.type)
            }
        }
    }
}
