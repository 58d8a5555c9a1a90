import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// A field for a number, with a button at each end. `label`, `help` and `error` are as in a TextField.
T.SpinBox {
    id: control

    property alias label: frame.label
    property alias help: frame.help
    property alias error: frame.error

    implicitWidth: 160
    implicitHeight: 52 + frame.above + frame.below
    topPadding: frame.above
    bottomPadding: frame.below
    horizontalPadding: 48
    font: Theme.bodyLarge
    textFromValue: (value, locale) => App.digits(value)

    Accessible.name: label
    Accessible.description: error || help

    validator: IntValidator {
        bottom: Math.min(control.from, control.to)
        top: Math.max(control.from, control.to)
    }
    contentItem: TextInput {
        text: control.displayText
        font: control.font
        color: Theme.alpha(Theme.onSurface, control.Shown.enabled ? 255 : 97)
        selectionColor: Theme.alpha(Theme.primary, 80)
        selectedTextColor: Theme.onSurface
        readOnly: !control.editable
        validator: control.validator
        inputMethodHints: control.inputMethodHints
        horizontalAlignment: TextInput.AlignHCenter
        verticalAlignment: TextInput.AlignVCenter
    }
    up.indicator: SpinStep {
        x: control.mirrored ? 6 : control.width - width - 6
        y: frame.above + 6
        icon: "add_rounded"
        hovered: control.up.hovered
        down: control.up.pressed
        enabled: control.enabled && control.value < control.to
    }
    down.indicator: SpinStep {
        x: control.mirrored ? control.width - width - 6 : 6
        y: frame.above + 6
        icon: "remove_rounded"
        hovered: control.down.hovered
        down: control.down.pressed
        enabled: control.enabled && control.value > control.from
    }
    background: FieldFrame {
        id: frame
        field: control
    }
}
