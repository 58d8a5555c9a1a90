import QtQuick
import QtQuick.Layouts
import Palindorvex.Core
import Palindorvex.Rooms

// The rooms as cards in several columns. All cards of a line are equally high.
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
    // Keeps the cards at the reading start when there are fewer of them than columns.
    Item {
        Layout.fillWidth: true
        visible: root.page.shownCount < root.columns
    }
}
