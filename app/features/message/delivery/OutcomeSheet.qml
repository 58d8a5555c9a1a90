import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// The sheet that tells what an edit or a deletion did on each messenger; see EditOutcomeSheet and
// RemovalOutcomeSheet.
Sheet {
    id: root

    property string icon
    property alias lines: outcomes.lines
    property string note

    header: Item {
        implicitHeight: heading.y + heading.height

        AppIcon {
            id: sign
            anchors { left: parent.left; leftMargin: 24; verticalCenter: heading.verticalCenter }
            icon: root.icon
            color: Theme.primary
        }
        Label {
            id: heading
            anchors { left: sign.right; leftMargin: 10; right: parent.right; rightMargin: 24 }
            y: 28
            text: root.title
            font: Theme.font(16, 700)
            wrapMode: Text.Wrap
            Accessible.role: Accessible.Heading
        }
    }

    OutcomeLines {
        id: outcomes
        width: parent.width
    }
    Rectangle {
        width: parent.width
        visible: root.note
        implicitHeight: noteText.implicitHeight + 24
        radius: 12
        color: Theme.alpha(Theme.onSurface, 12)

        Label {
            id: noteText
            anchors { fill: parent; margins: 12 }
            text: root.note
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            lineHeight: 1.2
            wrapMode: Text.Wrap
        }
    }
}
