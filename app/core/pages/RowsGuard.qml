import QtQuick

// Lies over rows, and takes the presses for a moment after the rows have changed their places: whoever presses
// then means the row that was there before.
//
//     RowsGuard { anchors.fill: list; rows: page.rows }      // a RowModel
//
// Where a whole view takes the place of another, the page calls start() itself.
MouseArea {
    id: root

    property var rows: null

    function start() { shift.restart(); }

    acceptedButtons: Qt.AllButtons
    visible: shift.running

    Timer {
        id: shift
        interval: 300
    }
    Connections {
        target: root.rows
        function onRowsInserted(parent, first, last) { if (last < root.rows.rowCount() - 1) shift.restart() }
        function onRowsRemoved(parent, first) { if (first < root.rows.rowCount()) shift.restart() }
        function onRowsMoved() { shift.restart() }
    }
}
