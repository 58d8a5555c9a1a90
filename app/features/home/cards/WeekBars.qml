import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// A bar for each day, the oldest at the left in both languages. The red part of a bar stands for sends
// that failed.
Item {
    id: root

    property alias days: bars.model

    implicitHeight: 80 + 18 * Theme.textScale

    Row {
        anchors.fill: parent
        LayoutMirroring.enabled: false
        LayoutMirroring.childrenInherit: true

        Repeater {
            id: bars
            delegate: DayColumn {
                width: root.width / bars.count
                height: root.height
            }
        }
    }
}
