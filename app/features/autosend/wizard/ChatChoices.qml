import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// Chats to choose from, one or several. A long list scrolls by itself, so that the button below it stays near.
Item {
    id: root

    property alias model: list.model
    // The messenger of the chats. When it changes, the list goes back to its top.
    required property string messenger
    property bool isMultiple

    signal picked(real chat)

    implicitHeight: list.height
    onMessengerChanged: list.positionViewAtBeginning()

    InnerList {
        id: list
        width: parent.width
        highest: Math.max(300, Math.min(560, Window.height - 480))
        spacing: 8
        ScrollBar.vertical: ScrollBar {
            parent: root
            x: mirrored ? -width - 2 : root.width + 2
            height: root.height
        }

        delegate: ChatChoice {
            width: list.width
            isMultiple: root.isMultiple
            onClicked: root.picked(row.id)
        }
    }
}
