import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Connecting

// Lets the user choose the kind of chat to add, with further content below. It fills its page and scrolls.
//
//     ChatKindChoice {
//         objectName: "add-type"                       // its cards are "add-type-channel", …
//         heading: …; lead: …
//         kinds: adding.kinds
//         onChosen: type => adding.choose(type)
//     }
StepKeyboard {
    id: root

    required property string heading
    required property string lead
    // A list of `addableKind`.
    required property var kinds
    // The margin beside the content. It has to leave room for the ring around a card that has the keyboard.
    property real side
    default property alias content: more.data

    signal chosen(string type)

    isOn: true

    Flickable {
        anchors.fill: parent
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
                text: root.heading
                font: Theme.font(20, 900)
                wrapMode: Text.Wrap
                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            StepLead {
                width: parent.width
                bottomPadding: 4
                text: root.lead
            }
            Repeater {
                model: root.kinds.length

                KindCard {
                    required property int index
                    readonly property addableKind kind: root.kinds[index]

                    objectName: root.objectName + "-" + kind.type
                    width: column.width
                    place: index
                    icon.name: kind.icon
                    tint: kind.tint
                    title: kind.title
                    subtitle: kind.subtitle
                    onClicked: root.chosen(kind.type)
                }
            }
            Column {
                id: more
                width: parent.width
                spacing: 12
            }
        }
    }
}
