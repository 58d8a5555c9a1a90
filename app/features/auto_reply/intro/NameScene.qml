import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.AutoReply

// A drawing in the introduction: the person's name appears in the reply, and everybody gets that reply only once.
IntroScene {
    id: root

    readonly property bool isNamed: time > 0.4 && time < 0.95

    // One of two texts that take turns in the same place: "their name", and the name itself. One shrinks while the
    // other grows.
    component Name: Item {
        property alias text: name.text
        property bool isShown
        property real share: isShown ? 1 : 0

        width: share * name.implicitWidth
        height: name.height
        clip: share < 1
        opacity: share

        Behavior on share {
            SoftAnimation { duration: Theme.duration(400) }
        }
        Label {
            id: name
            anchors.left: parent.left
            font: Theme.font(15, 900)
            color: "white"
        }
    }

    implicitHeight: 110
    period: 4000

    Column {
        anchors.centerIn: parent
        spacing: 16

        TourBubble {
            anchors.horizontalCenter: parent.horizontalCenter
            gradient: ReplyColors.answer

            Row {
                Label { text: App.text("سلام ", "Hi "); font: Theme.font(15); color: "white" }
                Name { isShown: !root.isNamed; text: App.text("«اسم مخاطب»", "«their name»") }
                Name { isShown: root.isNamed; text: App.text("زووی", "Zuvi") }
                Label { text: App.text(" 👋 خوش اومدی!", " 👋 welcome!"); font: Theme.font(15); color: "white" }
            }
        }
        TourPop {
            anchors.horizontalCenter: parent.horizontalCenter
            t: Tour.beat(root.time, 0.55, 0.68)

            TourChip {
                icon: "user"
                text: App.text("هر نفر یه بار", "Once per person")
                ink: ReplyColors.teal
            }
        }
    }
}
