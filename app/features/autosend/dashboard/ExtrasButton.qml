import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Autosend

// The button that opens a destination's signature and replacements. It stands out if the destination has any.
T.AbstractButton {
    id: root

    required property autosendBranch row

    readonly property string purpose: App.text("امضا و جایگزینی متن", "Signature and text replacement")
    readonly property bool isUsed: row.extras
    readonly property color ink: isUsed ? Theme.primary : Theme.onSurfaceVariant

    objectName: "autosend-target-extras-" + row.id
    implicitWidth: words.width + 18
    implicitHeight: 30
    text: App.text("امضا و جایگزینی", "Signature & replace")
    Accessible.name: purpose
    Accessible.description: row.face.title
    T.ToolTip.text: purpose
    T.ToolTip.visible: hovered && !down
    T.ToolTip.delay: 500

    background: Rectangle {
        radius: height / 2
        color: root.isUsed ? Theme.alpha(Theme.primary, 26) : "transparent"
        border.width: 1
        border.color: root.isUsed ? Theme.alpha(Theme.primary, 60) : Theme.outline

        Ink {
            anchors.fill: parent
            control: root
            color: root.ink
            radius: parent.radius
        }
    }
    contentItem: Item {
        Row {
            id: words
            anchors.centerIn: parent
            spacing: 5

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "sticky_note_2_outlined"
                size: 18
                color: root.ink
            }
            Label {
                anchors.verticalCenter: parent.verticalCenter
                text: root.text
                font: Theme.font(11, 800)
                color: root.ink
                Accessible.ignored: true
            }
        }
    }
}
