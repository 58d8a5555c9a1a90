import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// RoutePreview in one line, for a narrow window.
Flow {
    id: root

    required property autosendRoute route

    component Pill: Rectangle {
        property alias text: label.text
        property string messenger
        property bool isOn: true

        width: row.width + 24
        height: 34
        radius: 17
        color: isOn ? Theme.alpha(Theme.primaryContainer, Theme.dark ? 120 : 200) : Theme.surface
        border.width: 1
        border.color: isOn ? Theme.alpha(Theme.primary, 60) : Theme.outline

        Row {
            id: row
            anchors.centerIn: parent
            spacing: 6

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                visible: icon
                icon: messenger ? Messengers.icon(messenger) : ""
                size: 16
            }
            Label {
                id: label
                anchors.verticalCenter: parent.verticalCenter
                width: Math.min(Math.ceil(implicitWidth), 140)
                font: Theme.font(12, 700)
                elide: Text.ElideRight
            }
        }
    }

    spacing: 8

    Pill {
        visible: root.route.hasSource
        messenger: root.route.source.platform
        text: root.route.source.title
    }
    Item {
        width: 18
        height: 34

        AppIcon {
            anchors.centerIn: parent
            icon: "arrow_forward_rounded"
            size: 18
            color: Theme.onSurfaceVariant
        }
    }
    Pill {
        isOn: root.route.targets
        text: root.route.targets || App.text("هنوز مقصدی انتخاب نشده", "No destinations yet")
    }
}
