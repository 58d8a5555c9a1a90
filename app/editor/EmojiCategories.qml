import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

Item {
    id: root

    required property string current
    required property color accent

    readonly property var categories: [
        { name: "recent", icon: "access_time_rounded", title: App.text("اخیر", "Recent") },
        { name: "smileys", icon: "emoji_emotions_rounded", title: App.text("شکلک‌ها و آدم‌ها", "Smileys and people") },
        { name: "animals", icon: "pets_rounded", title: App.text("حیوانات و طبیعت", "Animals and nature") },
        { name: "food", icon: "fastfood_rounded", title: App.text("خوراکی‌ها", "Food and drink") },
        { name: "activities", icon: "sports_soccer_rounded", title: App.text("فعالیت‌ها", "Activities") },
        { name: "travel", icon: "location_city_rounded", title: App.text("سفر و مکان‌ها", "Travel and places") },
        { name: "objects", icon: "lightbulb_rounded", title: App.text("اشیا", "Objects") },
        { name: "symbols", icon: "emoji_symbols_rounded", title: App.text("نمادها", "Symbols") },
        { name: "flags", icon: "flag_rounded", title: App.text("پرچم‌ها", "Flags") }
    ]
    readonly property Item currentTab: tabs.itemAt(categories.findIndex(category => category.name === current))

    signal chosen(string category)

    implicitHeight: 44

    Row {
        Repeater {
            id: tabs
            model: root.categories

            T.AbstractButton {
                id: tab

                required property var modelData

                objectName: "emojiCategory-" + modelData.name
                width: root.width / root.categories.length
                height: root.height
                text: modelData.title
                Accessible.name: text
                onClicked: root.chosen(modelData.name)

                contentItem: Item {
                    AppIcon {
                        anchors.centerIn: parent
                        icon: tab.modelData.icon
                        size: 20
                        color: tab.modelData.name === root.current ? root.accent : Theme.alpha(Theme.onSurface, 110)
                    }
                }
                background: Ink {
                    control: tab
                    color: root.accent
                    radius: 8
                    ringDistance: -3
                }
            }
        }
    }
    Divider {
        anchors.bottom: parent.bottom
        width: parent.width
        color: Theme.alpha(Theme.outline, 80)
    }
    Rectangle {
        anchors.bottom: parent.bottom
        x: root.currentTab?.x ?? 0
        width: root.currentTab?.width ?? 0
        height: 2
        radius: 1
        color: root.accent

        Behavior on x {
            NumberAnimation {
                duration: Theme.duration(300)
                easing.type: Easing.OutCubic
            }
        }
    }
}
