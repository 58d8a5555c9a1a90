import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// One of the user's own sites, to tick when the watch should read it.
ChoiceTile {
    id: root

    required property newsFeedRow row

    signal renameWanted
    signal removeWanted

    objectName: "news-feed-" + row.id
    isChosen: row.isChosen
    text: row.title
    Accessible.description: row.note

    contentItem: Item {
        implicitHeight: Math.max(40, texts.height)

        AppIcon {
            id: sign
            anchors { left: parent.left; leftMargin: 2; verticalCenter: parent.verticalCenter }
            icon: root.isChosen ? "checkCircle" : "rss"
            size: 22
            color: root.isChosen ? Theme.primary : Theme.onSurfaceVariant
        }
        Column {
            id: texts
            anchors {
                left: sign.right
                leftMargin: 12
                right: more.left
                rightMargin: 4
                verticalCenter: parent.verticalCenter
            }
            spacing: 2

            Label {
                width: parent.width
                text: root.row.title
                font: Theme.font(14, 700)
                maximumLineCount: 2
                wrapMode: Text.Wrap
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Label {
                width: parent.width
                visible: text
                text: root.row.host ? App.leftToRight(root.row.host) : ""
                font: Theme.font(11)
                color: Theme.onSurfaceVariant
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Label {
                width: parent.width
                visible: text
                text: root.row.note
                font: Theme.font(11, 700)
                color: !root.row.isWaiting ? Theme.error : Theme.dark ? "#F59E0B" : "#B45309"
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
        }
        ToolButton {
            id: more
            objectName: "news-feed-more-" + root.row.id
            anchors { right: parent.right; rightMargin: -4; verticalCenter: parent.verticalCenter }
            icon.name: "more"
            text: App.text("کارهای دیگه", "More")
            onClicked: menu.open()

            OnDemand {
                id: menu

                Menu {
                    x: more.mirrored ? 0 : more.width - width
                    y: more.height

                    MenuItem {
                        objectName: "news-feed-rename"
                        icon.name: "edit"
                        text: App.text("تغییر اسم", "Rename")
                        onTriggered: root.renameWanted()
                    }
                    MenuItem {
                        objectName: "news-feed-delete"
                        destructive: true
                        icon.name: "trash"
                        text: App.text("حذف", "Delete")
                        onTriggered: root.removeWanted()
                    }
                }
            }
        }
    }
}
