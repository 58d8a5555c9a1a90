import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// The banner that offers a new version of the program.
T.AbstractButton {
    id: root

    implicitHeight: Math.max(44, label.implicitHeight + 20)

    contentItem: Item {
        AppIcon {
            id: rocket
            anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
            icon: "rocket"
            size: 18
            color: "white"
        }
        ReadingText {
            id: label
            anchors { left: rocket.right; leftMargin: 10; right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
            text: root.text
            textFormat: Text.PlainText
            font: Theme.font(12, 800)
            color: "white"
            wrapMode: Text.Wrap
            maximumLineCount: 2
            elide: Text.ElideRight
            horizontalAlignment: Text.AlignLeft
        }
    }
    background: GradientBox {
        radius: 12
        from: Theme.brand
        to: "#339EEB"

        Ink {
            anchors.fill: parent
            control: root
            color: "white"
            radius: 12
        }
    }
}
