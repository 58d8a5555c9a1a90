import QtQuick
import QtQuick.Layouts
import Palindorvex.Core
import Palindorvex.Rooms

// The rooms as cards, those of one line equally high.
GridLayout {
    id: root

    required property RoomsPage page
    required property RoomActions actions

    rowSpacing: 12
    columnSpacing: 12

    Repeater {
        model: root.page.rows

        RoomCard {
            Layout.preferredWidth: (root.width - (root.columns - 1) * root.columnSpacing) / root.columns
            Layout.fillHeight: true
            onClicked: root.actions.visit(row)
            onEdited: root.actions.edit(row)
            onDeleted: root.actions.remove(row)
        }
    }
    // Keeps the cards of a line that isn't full at its start.
    Item {
        Layout.fillWidth: true
        visible: root.page.shownCount < root.columns
    }
}
