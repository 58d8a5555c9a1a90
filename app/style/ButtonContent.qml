import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// The content of a button: its icon or a spinner, and its text, in the middle.
Item {
    id: root

    required property T.AbstractButton control
    property color color
    property bool busy
    property bool isIconLast

    readonly property bool hasText: control.text && control.display !== T.AbstractButton.IconOnly
    readonly property bool hasIcon: busy || (control.icon.name && control.display !== T.AbstractButton.TextOnly)
    readonly property real iconSpace: hasIcon ? control.icon.width + (hasText ? control.spacing : 0) : 0

    implicitWidth: iconSpace + (hasText ? label.implicitWidth : 0)
    implicitHeight: Math.max(label.implicitHeight - 2, hasIcon ? control.icon.height : 0)

    Row {
        anchors.centerIn: parent
        spacing: root.control.spacing
        layoutDirection: root.isIconLast ? Qt.RightToLeft : Qt.LeftToRight

        Loader {
            anchors.verticalCenter: parent.verticalCenter
            active: root.hasIcon
            visible: active
            sourceComponent: root.busy ? spinner : icon
        }
        ReadingText {
            id: label
            anchors.verticalCenter: parent.verticalCenter
            width: Math.min(Math.ceil(implicitWidth), root.width - root.iconSpace)
            visible: root.hasText
            text: root.control.text
            textFormat: Text.PlainText
            font: root.control.font
            color: root.color
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 11
            elide: Text.ElideRight
        }
    }

    Component {
        id: icon
        AppIcon {
            icon: root.control.icon.name
            size: root.control.icon.width
            color: root.control.icon.color
        }
    }
    Component {
        id: spinner
        ProgressRing {
            implicitWidth: root.control.icon.width
            implicitHeight: root.control.icon.height
            spinning: true
            stroke: 2
            color: root.color
        }
    }
}
