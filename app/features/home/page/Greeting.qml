import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Column {
    id: root

    property string title
    property string question

    spacing: 4

    Label {
        objectName: "greeting"
        width: parent.width
        text: root.title
        font: Theme.font(22, 800)
        elide: Text.ElideRight
        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
    Label {
        width: parent.width
        visible: text
        text: root.question
        color: Theme.onSurfaceVariant
    }
}
