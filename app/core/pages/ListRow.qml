import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// One row of a ListPage, in the page's column. A heading begins a new part of the list, such as a day.
//
//     delegate: ListRow {
//         id: entry
//         required property messageRow row
//         heading: row.day
//         MessageCard { width: parent.width; row: entry.row }
//     }
FocusScope {
    id: root

    required property int index
    property string heading
    default property alias content: column.data

    readonly property ListPage page: ListView.view?.page ?? null

    width: page?.width ?? 0
    implicitHeight: column.height + 8
    opacity: page?.isHeld ? 0 : 1
    enabled: !page?.isHeld && !page?.hasOldRows
    Shown.keepsLook: true
    // A row that is used again is hidden until it has its next content, so that nobody sees things move into
    // place.
    ListView.onPooled: visible = false
    ListView.onReused: {
        visible = true;
        page.list.reach(index);
    }

    Column {
        id: column
        x: root.page?.side ?? 0
        width: parent.width - 2 * x

        Label {
            width: parent.width
            visible: text
            leftPadding: 4
            rightPadding: 4
            topPadding: 20
            bottomPadding: 8
            text: root.heading
            font: Theme.font(14, 800)
            color: Theme.onSurfaceVariant
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
    }
}
