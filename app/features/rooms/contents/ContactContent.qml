import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// A contact, with a button that calls the number.
Item {
    id: root

    required property bubbleRow row

    readonly property contactRow contact: Specials.contact(row.message)
    readonly property color tone: Theme.dark ? "#818CF8" : "#4F46E5"

    implicitWidth: ChatTokens.maxBubbleWidth(Window.width)
    implicitHeight: 76

    SpecialCard {
        anchors { fill: parent; margins: 4 }
        tone: root.tone
        title: root.contact.name
        details: root.contact.details
        endMargin: 56

        Label {
            anchors.centerIn: parent
            text: root.contact.initials
            font: Theme.font(15, 800)
            color: root.tone
            Accessible.ignored: true
        }
    }
    ToolButton {
        objectName: "call-" + root.row.id
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        visible: root.contact.phone
        icon.name: "phone_rounded"
        icon.width: 19
        icon.height: 19
        icon.color: root.tone
        text: App.text("تماس", "Call")
        onClicked: App.open("tel:" + root.contact.phone)
    }
}
