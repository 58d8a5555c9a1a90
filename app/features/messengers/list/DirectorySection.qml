import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Column {
    id: root

    property alias title: label.text
    property color ink: Theme.onSurfaceVariant

    spacing: 12

    Label {
        id: label
        width: parent.width
        font: Theme.font(13, 800)
        color: root.ink
        wrapMode: Text.Wrap
        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
}
