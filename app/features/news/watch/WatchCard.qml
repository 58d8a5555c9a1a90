import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// A watch in the list, with its words, sources and settings. A press anywhere opens it.
CardButton {
    id: root

    required property newsWatchRow row

    // The switch was pressed. For a watch without a source, a press opens the watch instead, to choose
    // one.
    signal switched(bool isOn)
    signal removeWanted

    objectName: "news-watch-" + row.id
    radius: 20
    text: [row.title, row.keywords.join("، "), row.sources].concat(row.facts.map(fact => fact.text)).join(". ")
    Accessible.description: App.text("ویرایش", "Edit")

    contentItem: Item {
        implicitHeight: column.height
        opacity: root.row.isActive || !root.row.hasSource ? 1 : 0.7

        Behavior on opacity {
            SoftAnimation { }
        }
        Column {
            id: column
            width: parent.width
            spacing: 12

            Item {
                width: parent.width
                height: 40

                IconTile {
                    id: sign
                    anchors { left: parent.left; leftMargin: 4; verticalCenter: parent.verticalCenter }
                    icon: "search"
                    tint: root.row.isActive ? Theme.primary : Theme.onSurfaceVariant
                    size: 32
                }
                Label {
                    anchors {
                        left: sign.right
                        leftMargin: 12
                        right: onOff.left
                        rightMargin: 8
                        verticalCenter: parent.verticalCenter
                    }
                    text: root.row.title
                    font: Theme.font(16, 900)
                    elide: Text.ElideRight
                    Accessible.ignored: true
                }
                Switch {
                    id: onOff
                    objectName: "news-switch-" + root.row.id
                    anchors { right: more.left; verticalCenter: parent.verticalCenter }
                    enabled: !root.row.isSwitching
                    accent: Theme.success
                    busy: root.row.isDeleting
                    value: root.row.isActive
                    Accessible.name: root.row.title
                    onPicked: value => root.row.hasSource ? root.switched(value) : root.clicked()
                }
                ToolButton {
                    id: more
                    objectName: "news-more-" + root.row.id
                    anchors { right: parent.right; rightMargin: -8; verticalCenter: parent.verticalCenter }
                    enabled: !root.row.isDeleting
                    icon.name: "more"
                    text: App.text("کارهای دیگه", "More")
                    onClicked: menu.open()

                    OnDemand {
                        id: menu

                        Menu {
                            x: more.mirrored ? 0 : more.width - width
                            y: more.height

                            MenuItem {
                                objectName: "news-edit"
                                icon.name: "edit"
                                text: App.text("ویرایش", "Edit")
                                onTriggered: root.clicked()
                            }
                            MenuItem {
                                objectName: "news-delete"
                                destructive: true
                                icon.name: "trash"
                                text: App.text("حذف", "Delete")
                                onTriggered: root.removeWanted()
                            }
                        }
                    }
                }
            }
            Flow {
                x: 4
                width: parent.width - 8
                spacing: 6

                Repeater {
                    model: root.row.keywords

                    WatchWord {
                        icon: "tag"
                        tint: Theme.primary
                    }
                }
                Repeater {
                    model: root.row.excluded

                    WatchWord {
                        icon: "minusCircle"
                        tint: Theme.error
                    }
                }
            }
            Notice {
                objectName: "news-no-source-" + root.row.id
                x: 4
                width: parent.width - 8
                visible: !root.row.hasSource
                kind: Notice.Warning
                text: App.text("منبعی نداره و خبری پیدا نمی‌کنه.", "It has no source and finds no news.")
                action: App.text("انتخاب منبع", "Pick a source")
                onTriggered: root.clicked()
            }
            Item {
                x: 4
                width: parent.width - 8
                height: 24
                visible: root.row.hasSource

                AgencyStack {
                    id: stack
                    anchors.left: parent.left
                    agencies: root.row.agencies
                    more: root.row.moreAgencies
                }
                Label {
                    anchors {
                        left: stack.right
                        leftMargin: stack.width ? 8 : 0
                        right: parent.right
                        verticalCenter: parent.verticalCenter
                    }
                    text: root.row.sources
                    font: Theme.bodySmall
                    color: Theme.onSurfaceVariant
                    elide: Text.ElideRight
                    Accessible.ignored: true
                }
            }
            Flow {
                id: facts
                x: 4
                width: parent.width - 8
                spacing: 8

                Repeater {
                    model: root.row.facts

                    IconWords {
                        required property newsFact modelData

                        icon: modelData.icon
                        text: modelData.text
                        maximumWidth: facts.width
                    }
                }
            }
        }
    }
}
