import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// Ready-made rules to choose from.
Grid {
    id: root

    required property var templates

    signal chosen(int place)

    columns: 1
    spacing: 8

    Repeater {
        model: root.templates

        CardButton {
            id: tile

            required property autoReplyTemplateRow modelData
            required property int index

            objectName: "auto-reply-template-" + modelData.name
            width: (root.width - (root.columns - 1) * root.spacing) / root.columns
            implicitHeight: Math.max(44, texts.height) + 24
            padding: 12
            radius: 14
            text: modelData.name
            Accessible.description: modelData.description
            onClicked: root.chosen(index)

            contentItem: Item {
                IconTile {
                    id: sign
                    anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                    size: 38
                    icon: tile.modelData.icon
                }
                Column {
                    id: texts
                    anchors { left: sign.right; leftMargin: 12; right: plus.left; rightMargin: 8; verticalCenter: parent.verticalCenter }

                    Label {
                        width: parent.width
                        text: tile.text
                        font: Theme.font(14, 800)
                        elide: Text.ElideRight
                        Accessible.ignored: true
                    }
                    Label {
                        width: parent.width
                        visible: text
                        text: tile.modelData.description
                        font: Theme.bodySmall
                        color: Theme.onSurfaceVariant
                        wrapMode: Text.Wrap
                        maximumLineCount: 2
                        elide: Text.ElideRight
                        Accessible.ignored: true
                    }
                }
                AppIcon {
                    id: plus
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    icon: "plus"
                    size: 18
                    color: Theme.primary
                }
            }
        }
    }
}
