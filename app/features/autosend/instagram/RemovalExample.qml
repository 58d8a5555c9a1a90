import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// An example that shows in which texts a routing word such as "!post" can still be read.
Rectangle {
    id: root

    required property InstagramAutosendEditor editor

    readonly property bool isWide: width >= 560

    component Example: Rectangle {
        property alias caption: caption.text
        property bool hasWord

        width: root.isWide ? (cards.width - 16) / 3 : cards.width
        height: texts.height + 24
        radius: 12
        color: Theme.surfaceContainerHighest
        border.width: 1
        border.color: Theme.outlineVariant

        Column {
            id: texts
            x: 12
            y: 12
            width: parent.width - 24
            spacing: 8

            Label {
                id: caption
                width: parent.width
                font: Theme.labelSmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
            Label {
                width: parent.width
                text: root.editor.explained(App.text("فروش ویژه", "Special offer") + (hasWord ? " !post" : ""))
                font: Theme.font(14, 700)
                wrapMode: Text.Wrap
            }
        }
    }

    objectName: "ig-auto-removal-example"
    implicitHeight: column.height + 32
    radius: 16
    color: Theme.alpha(Theme.primary, 14)

    Column {
        id: column
        x: 16
        y: 16
        width: parent.width - 32
        spacing: 12

        Label {
            width: parent.width
            text: root.editor.explained(App.text("مثال: فرض کنید !post را برای پست ثبت کرده اید", "Example: !post is registered for Post"))
            font: Theme.font(14, 800)
            color: Theme.primary
            wrapMode: Text.Wrap
        }
        Flow {
            id: cards
            width: parent.width
            spacing: 8

            Example {
                objectName: "ig-auto-example-source"
                caption: App.text("متن پیام در منبع", "Message in the source")
                hasWord: root.editor.staysInSource
            }
            Example {
                objectName: "ig-auto-example-instagram"
                caption: App.text("کپشن پست اینستاگرام", "Instagram Post caption")
                hasWord: root.editor.staysOnInstagram
            }
            Example {
                objectName: "ig-auto-example-other"
                caption: App.text("متن پیام در بله", "Message on Bale")
                hasWord: root.editor.staysElsewhere
            }
        }
    }
}
