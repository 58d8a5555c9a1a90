import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// One choice of several in a row: a filter, a kind, a time.
T.AbstractButton {
    id: control

    // Whether the choice shows what went wrong; the chip is red then.
    property bool isAlarming

    readonly property color ink: !Shown.enabled ? Theme.alpha(Theme.onSurface, 97)
                                 : isAlarming ? checked ? Theme.onError : Theme.error
                                 : checked ? Theme.onPrimaryContainer : Theme.onSurfaceVariant

    // Whole pixels keep the chips that follow in a row sharp.
    implicitWidth: Math.ceil(row.implicitWidth + leftPadding + rightPadding)
    implicitHeight: 34
    horizontalPadding: 12
    spacing: 6
    checkable: true
    font: Theme.font(13, 600)
    // A screen reader also needs this where the owner ticks the chip, and `checkable` is false.
    Accessible.checkable: true

    contentItem: Item {
        Row {
            id: row
            anchors.centerIn: parent
            spacing: control.spacing

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                visible: control.icon.name
                icon: control.icon.name
                size: 16
                color: control.ink
            }
            ReadingText {
                anchors.verticalCenter: parent.verticalCenter
                text: control.text
                textFormat: Text.PlainText
                font: control.font
                color: control.ink
            }
        }
    }
    background: Rectangle {
        radius: 10
        color: !control.checked ? "transparent" : control.isAlarming ? Theme.error : Theme.primaryContainer
        border.width: 1
        border.color: control.isAlarming ? Theme.alpha(Theme.error, 120) : control.checked ? Theme.alpha(Theme.primary, 120) : Theme.outline

        Ink {
            anchors.fill: parent
            control: control
            color: control.isAlarming ? control.ink : Theme.primary
            radius: parent.radius
        }
    }
}
