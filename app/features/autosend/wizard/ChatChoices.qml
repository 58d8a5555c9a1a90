import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// Chats to choose from, one or several. A long list scrolls by itself, so that the way on stays near.
Item {
    id: root

    property alias model: list.model
    // Those of another messenger begin at the top again.
    required property string messenger
    property bool isMultiple

    signal picked(real chat)

    implicitHeight: list.height
    onMessengerChanged: list.positionViewAtBeginning()

    ListView {
        id: list

        // The list finds its length as it grows: no binding, that would go round in a circle.
        property real length

        width: parent.width
        height: Math.min(length, Math.max(300, Math.min(560, Window.height - 480)))
        clip: contentHeight > height
        boundsBehavior: Flickable.StopAtBounds
        spacing: 8
        onContentHeightChanged: length = contentHeight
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
