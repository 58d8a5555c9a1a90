import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The messengers of one message, and what stands behind them.
Row {
    id: root

    required property feedItem row
    property real size: 26

    spacing: 4

    Repeater {
        model: root.row.badges
        delegate: PlatformBadge {
            required property var modelData

            size: root.size
            platform: modelData.platform
            dot: FeedColors.statuses[modelData.status]
        }
    }
    Label {
        anchors.verticalCenter: parent.verticalCenter
        leftPadding: 2
        visible: text
        text: root.row.more
        font: Theme.font(11, 700)
        color: Theme.onSurfaceVariant
    }
}
