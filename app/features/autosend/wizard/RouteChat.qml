import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// A chat in RoutePreview, below a caption that says what the rule uses it for.
Item {
    id: root

    required property autosendFace face
    required property string caption

    implicitHeight: Math.max(30, texts.height)

    IconTile {
        id: sign
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        size: 30
        messenger: root.face.platform
    }
    Column {
        id: texts
        anchors { left: sign.right; leftMargin: 8; right: parent.right; verticalCenter: parent.verticalCenter }

        Label {
            width: parent.width
            text: root.caption
            font: Theme.labelSmall
            color: Theme.onSurfaceVariant
        }
        Label {
            width: parent.width
            text: root.face.title
            font: Theme.font(14, 800)
            elide: Text.ElideRight
        }
    }
}
