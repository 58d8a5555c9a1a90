import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Tells a user with one rule that there can be more.
RaisedCard {
    id: root

    signal create
    signal dismissed

    objectName: "autosend-multi-new"

    Item {
        width: parent.width
        height: texts.height

        Item {
            id: marks
            anchors.left: parent.left
            width: 62
            height: 48

            AutosendMark {
                anchors { right: parent.right; bottom: parent.bottom }
                size: 34
                opacity: 0.55
            }
            AutosendMark {
                anchors.left: parent.left
                size: 38
            }
        }
        Column {
            id: texts
            anchors { left: marks.right; leftMargin: 16; right: parent.right; rightMargin: 36 }
            spacing: 8

            Flow {
                width: parent.width
                spacing: 8

                Label {
                    text: App.text("حالا چند ارسال خودکار داری", "Several auto-sends now")
                    font: Theme.font(16, 900)
                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }
                NewFeatureBadge { }
            }
            Label {
                width: parent.width
                text: App.text("هر ارسال خودکار مسیر خودش رو داره: چت‌های منبع، مقصدها و تنظیمات جدا.", "Each auto-send has its own route: its own source chats, destinations and settings.")
                color: Theme.onSurfaceVariant
                lineHeight: 1.2
                wrapMode: Text.Wrap
            }
            Button {
                objectName: "autosend-multi-create"
                anchors.left: parent.left
                icon.name: "plus"
                text: App.text("ساخت ارسال خودکار دوم", "Create a second auto-send")
                onClicked: root.create()
            }
        }
        ToolButton {
            objectName: "autosend-multi-close"
            anchors { right: parent.right; rightMargin: -8; top: parent.top; topMargin: -8 }
            icon.name: "close"
            icon.width: 18
            text: App.text("بستن", "Dismiss")
            onClicked: root.dismissed()
        }
    }
}
