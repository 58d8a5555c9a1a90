import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// A ring that shows how much is left of one quota.
Column {
    id: root

    required property quotaRing row

    // The filled share of the ring, which grows from 0 when the card appears.
    property real filling: isGrown ? row.left : 0
    property bool isGrown

    spacing: 6
    Component.onCompleted: isGrown = true
    Accessible.role: Accessible.StaticText
    Accessible.name: row.spoken

    Behavior on filling {
        SoftAnimation {
            duration: Theme.duration(900)
        }
    }
    ProgressRing {
        anchors.horizontalCenter: parent.horizontalCenter
        width: 72
        height: 72
        stroke: 7
        value: root.filling
        color: FeedColors.tones[root.row.tone].accent
        trackColor: Theme.outline

        Label {
            anchors.centerIn: parent
            text: root.row.remaining
            font: Theme.font(16, 800)
            color: root.row.isUsedUp ? Theme.readable(FeedColors.danger) : Theme.onSurface
            Accessible.ignored: true
        }
    }
    Column {
        width: parent.width

        Label {
            width: parent.width
            text: root.row.kind
            font: Theme.font(12, 700)
            elide: Text.ElideRight
            horizontalAlignment: Text.AlignHCenter
            Accessible.ignored: true
        }
        Label {
            width: parent.width
            text: root.row.detail
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            elide: Text.ElideRight
            horizontalAlignment: Text.AlignHCenter
            Accessible.ignored: true
        }
    }
}
