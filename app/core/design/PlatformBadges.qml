import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The messengers of one message, how it stands there, and how many stand behind them.
Row {
    id: root

    // Each with its platform and its status, which is a place among the colours and marks.
    required property var badges
    property string more
    property var colors: []
    property var marks: []
    property real size: 26
    property bool muted

    spacing: 4

    Repeater {
        model: root.badges
        delegate: MessengerIcon {
            required property var modelData

            size: root.size
            platform: modelData.platform
            dot: root.colors[modelData.status]
            mark: root.marks[modelData.status] ?? ""
            muted: root.muted
        }
    }
    Label {
        anchors.verticalCenter: parent.verticalCenter
        leftPadding: 2
        visible: text
        text: root.more
        font: Theme.font(11, 700)
        color: Theme.onSurfaceVariant
    }
}
