import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The end of the home page, with the ways to get help.
Column {
    id: root

    property var tiles

    readonly property int columns: width >= 720 ? 4 : 2
    readonly property var colors: [Theme.primary, FeedColors.autoSend, Theme.tertiary, FeedColors.upcoming]

    spacing: 12

    Label {
        anchors { left: parent.left; leftMargin: 4 }
        text: App.text("راهنما و پشتیبانی", "Help & support")
        font: Theme.font(16, 800)
        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
    Grid {
        width: parent.width
        columns: root.columns
        spacing: 12

        Repeater {
            model: root.tiles
            delegate: HelpTile {
                required property int index
                required property var modelData

                width: (root.width - (root.columns - 1) * 12) / root.columns
                row: modelData
                tint: root.colors[index]
            }
        }
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 4

        QuietLink {
            text: App.text("شرایط استفاده", "Terms of Service")
            address: App.termsUrl
        }
        Rectangle {
            anchors.verticalCenter: parent.verticalCenter
            width: 4
            height: 4
            radius: 2
            color: Theme.outline
        }
        QuietLink {
            text: App.text("حریم خصوصی", "Privacy Policy")
            address: App.privacyUrl
        }
    }
}
