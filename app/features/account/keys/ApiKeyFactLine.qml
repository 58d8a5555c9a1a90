import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account

Item {
    id: root

    required property apiKeyFact fact

    implicitHeight: words.height

    AppIcon {
        id: sign
        anchors.left: parent.left
        y: (words.height / words.lineCount - size) / 2
        icon: root.fact.icon
        size: 15
        color: Theme.onSurfaceVariant
    }
    Label {
        id: words
        anchors { left: sign.right; leftMargin: 8; right: parent.right }
        text: root.fact.text
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
    }
}
