import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A button that opens and closes a section. Its arrow points down to open and up to close.
Button {
    id: root

    required property bool isOpen

    checked: isOpen
    flat: true
    contentItem: Item {
        implicitWidth: words.implicitWidth
        implicitHeight: words.implicitHeight

        Row {
            id: words
            anchors.centerIn: parent
            spacing: root.spacing

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "chevronDown"
                size: 18
                color: root.ink
                rotation: root.isOpen ? 180 : 0

                Behavior on rotation {
                    SoftAnimation { }
                }
            }
            Label {
                text: root.text
                font: root.font
                color: root.ink
                Accessible.ignored: true
            }
        }
    }
}
