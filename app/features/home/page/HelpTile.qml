import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

CardButton {
    id: root

    required property helpTile row
    property color tint

    readonly property bool isOutside: !row.route

    padding: 12
    text: row.title
    Accessible.name: row.title + "، " + row.body
    Accessible.description: isOutside ? App.text("در مرورگر باز می‌شه", "Opens in the browser") : ""
    onClicked: isOutside ? App.openWebPage(row.address) : Router.goNamed(row.route)

    contentItem: Column {
        spacing: 8

        Item {
            width: parent.width
            height: 36

            IconTile {
                anchors.left: parent.left
                size: 36
                icon: root.row.icon
                iconSize: 20
                tint: root.tint
            }
            AppIcon {
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                visible: root.isOutside
                icon: "open_in_new_rounded"
                size: 16
                color: Theme.alpha(Theme.onSurfaceVariant, 150)
            }
        }
        Column {
            width: parent.width
            spacing: 2

            Label {
                width: parent.width
                text: root.row.title
                font: Theme.font(14, 800)
                elide: Text.ElideRight
            }
            Label {
                width: parent.width
                text: root.row.body
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                elide: Text.ElideRight
            }
        }
    }
}
