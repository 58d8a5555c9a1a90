import QtQuick

// Lies over rows. Whoever presses just when they have changed their places means the one that was there before.
//
//     RowsGuard { anchors.fill: list; rows: page.rows }      // a RowModel
//
// Where one thing takes the place of another without rows, the page calls start().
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
