import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Editor
import Palindorvex.News

// A menu that puts fields such as the headline into the text, and takes them out again.
ToolbarButton {
    id: root

    required property RichTextField field
    required property NewsTemplateController controller

    objectName: "news-parts"
    implicitWidth: label.implicitWidth + 24
    implicitHeight: 34
    text: App.text("بخش خبر", "Story part")
    ToolTip.visible: false
    onClicked: menu.open()

    contentItem: Item {
        Row {
            id: label
            anchors.centerIn: parent
            spacing: 4

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "plus"
                size: 16
                color: Theme.primary
            }
            Text {
                anchors.verticalCenter: parent.verticalCenter
                text: root.text
                font: Theme.font(13, 800)
                color: Theme.primary
            }
        }
    }
    background: Rectangle {
        radius: 8
        color: Theme.alpha(Theme.primary, 28)

        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }

    Menu {
        id: menu
        x: root.mirrored ? root.width - width : 0
        y: root.height + 4
        onAboutToHide: root.field.forceActiveFocus()

        Instantiator {
            model: root.controller?.parts ?? null
            onObjectAdded: (index, object) => menu.insertItem(index, object)
            onObjectRemoved: (index, object) => menu.removeItem(object)

            MenuItem {
                required property newsTemplatePart row

                objectName: "part-" + row.key
                text: row.name
                font: Theme.font(14, row.isUsed ? 800 : 500)
                icon.name: row.isUsed ? "check" : "plus"
                icon.width: 16
                icon.height: 16
                icon.color: row.isUsed ? Theme.primary : Theme.onSurfaceVariant
                onTriggered: root.controller.togglePart(row.key)
            }
        }
    }
}
