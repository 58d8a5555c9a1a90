import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// The number of a day in the month. Its colours mark today, past days and Fridays.
Rectangle {
    id: root

    required property calendarDay row

    implicitWidth: 24
    implicitHeight: width
    radius: width / 2
    color: row.isToday ? Theme.primary : "transparent"

    Label {
        anchors.centerIn: parent
        text: root.row.number
        font: Theme.font(root.width > 24 ? 14 : 12, root.row.isToday ? 800 : 600)
        color: root.row.isToday ? Theme.onPrimary
             : root.row.isOutside ? Theme.alpha(Theme.onSurface, 90)
             : root.row.isPast ? Theme.onSurfaceVariant
             : root.row.isFriday ? Theme.error : Theme.onSurface
        Accessible.ignored: true
    }
}
