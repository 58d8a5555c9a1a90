import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// A field in which one of a few entries is chosen. `label`, `icon`, `help` and `error` are as in a TextField.
T.ComboBox {
    id: control

    property alias label: frame.label
    property alias icon: frame.icon
    property alias help: frame.help
    property alias error: frame.error
    // The text that is shown while nothing is chosen.
    property string placeholderText

    readonly property bool isEmpty: !displayText

    implicitWidth: 240
    implicitHeight: 52 + frame.above + frame.below
    topPadding: frame.above
    bottomPadding: frame.below
    leftPadding: mirrored ? 44 : 16 + frame.iconSpace
    rightPadding: mirrored ? 16 + frame.iconSpace : 44
    font: Theme.bodyLarge

    Accessible.name: label || placeholderText
    Accessible.description: error || help

    delegate: ItemDelegate {
        required property var model
        required property int index

        width: ListView.view.width
        // The field keeps the keyboard while its list is open.
        focusPolicy: Qt.NoFocus
        text: control.textAt(index)
        highlighted: control.highlightedIndex === index
        icon.name: control.currentIndex === index ? "check" : ""
        icon.color: Theme.primary
    }
    indicator: AppIcon {
        x: control.mirrored ? 14 : control.width - width - 14
        y: frame.above + (control.availableHeight - height) / 2
        icon: "chevronDown"
        size: 20
        rotation: control.down ? 180 : 0

        Behavior on rotation {
            NumberAnimation {
                duration: Theme.duration(150)
            }
        }
    }
    contentItem: TextInput {
        // This change of the padding makes Qt lay the text out anew when the field is mirrored.
        leftPadding: LayoutMirroring.enabled ? 1 : 0
        text: control.editable ? control.editText : control.isEmpty ? control.placeholderText : control.displayText
        font: control.font
        color: control.isEmpty && !control.editable ? Theme.onSurfaceVariant : Theme.alpha(Theme.onSurface, control.Shown.enabled ? 255 : 97)
        selectionColor: Theme.alpha(Theme.primary, 80)
        selectedTextColor: Theme.onSurface
        enabled: control.editable
        readOnly: control.down
        autoScroll: control.editable
        clip: true
        selectByMouse: control.selectTextByMouse
        inputMethodHints: control.inputMethodHints
        validator: control.validator
        horizontalAlignment: TextInput.AlignLeft
        verticalAlignment: TextInput.AlignVCenter
    }
    background: FieldFrame {
        id: frame
        field: control
        active: control.visualFocus || control.down || (control.editable && control.activeFocus)
    }
    popup: Popup {
        // What had the keyboard before the list opened, such as a text that the user goes on writing.
        property Item former

        title: control.Accessible.name
        // The arrow keys go through the list while it is open.
        onAboutToShow: {
            former = control.Window.activeFocusItem;
            control.forceActiveFocus();
        }
        onAboutToHide: if (control.activeFocus) former?.forceActiveFocus()
        y: control.height - frame.below + 4
        width: control.width
        height: Math.min(contentItem.implicitHeight + topPadding + bottomPadding, 320, control.Window.height - 2 * margins)
        padding: 6

        contentItem: ListView {
            implicitHeight: contentHeight
            clip: true
            model: control.delegateModel
            currentIndex: control.highlightedIndex
            highlightMoveDuration: 0
            T.ScrollBar.vertical: ScrollBar { }
        }
    }
}
