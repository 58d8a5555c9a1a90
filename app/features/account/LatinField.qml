import QtQuick
import QtQuick.Controls

// A text field for addresses and numbers, which begin at the left in every language.
TextField {
    horizontalAlignment: LayoutMirroring.enabled ? TextInput.AlignRight : TextInput.AlignLeft
}
