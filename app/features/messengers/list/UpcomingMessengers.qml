import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// The messengers that are announced as coming soon.
Flow {
    id: root

    property var messengers: []

    objectName: "platform-upcoming"
    spacing: 12

    Row {
        height: 24
        spacing: 6

        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            icon: "clock"
            size: 16
        }
        Label {
            anchors.verticalCenter: parent.verticalCenter
            text: App.text("به‌زودی", "Coming soon") + ":"
            font: Theme.font(13, 700)
        }
    }
    Repeater {
        model: root.messengers
        Row {
            id: messenger

            required property string modelData

            height: 24
            spacing: 6
            opacity: 0.6

            PlatformBrandIcon {
                anchors.verticalCenter: parent.verticalCenter
                messenger: messenger.modelData
                size: 16
                Accessible.ignored: true
            }
            Label {
                anchors.verticalCenter: parent.verticalCenter
                text: Messengers.name(messenger.modelData)
                font: Theme.font(13)
            }
        }
    }
}
