import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The icons of the messengers to which one message goes, each with a dot for how it stands there, and the
// number of those that have no room.
Row {
    id: root

    // One value for each messenger: its `platform`, and its `status` as an index into `colors` and `marks`.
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
