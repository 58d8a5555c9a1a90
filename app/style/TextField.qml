import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.TextField {
    id: control

    property alias label: frame.label
    property alias icon: frame.icon
    property alias help: frame.help
    // Tells the user what is wrong with the text. The field is red then.
    property alias error: frame.error
    // A control at the end of the field, such as a ToolButton.
    property Item trailing

    // Qt tells a screen reader no name for a field whose text is hidden, so its description has the name.
    readonly property string hiddenName: echoMode === TextInput.Normal ? "" : label || placeholderText
    readonly property string remark: [hiddenName, error || help, label && !length && placeholderText].filter(Boolean).join(". ")
    readonly property real startSpace: 16 + frame.iconSpace
    // One pixel less than `startSpace`. So the paddings change when the field is mirrored, and Qt lays the
    // text out anew, which it forgets otherwise.
    readonly property real endSpace: trailing && trailing.visible ? trailing.width + 8 : 15

    implicitWidth: 240
    implicitHeight: Math.max(44 + frame.above + frame.below, contentHeight + topPadding + bottomPadding)
    topPadding: 14 + frame.above
    bottomPadding: 14 + frame.below
    leftPadding: frame.mirrored ? endSpace : startSpace
    rightPadding: frame.mirrored ? startSpace : endSpace

    font: Theme.bodyLarge
    color: Theme.alpha(Theme.onSurface, Shown.enabled ? 255 : 97)
    placeholderTextColor: Theme.onSurfaceVariant
    selectionColor: Theme.alpha(Theme.primary, 80)
    selectedTextColor: Theme.onSurface
    horizontalAlignment: TextInput.AlignLeft
    verticalAlignment: TextInput.AlignVCenter
    selectByMouse: true
    cursorDelegate: TextCursor {
        field: control
    }

    Accessible.name: label || placeholderText
    Accessible.description: remark
    // Once a screen reader runs, Qt writes the placeholder into the description.
    Accessible.onDescriptionChanged: if (Accessible.description !== remark) Accessible.description = Qt.binding(() => remark)

    onTrailingChanged: if (trailing) trailing.parent = trailingPlace
    // Qt scrolls a long text to its cursor, but not when the width changes. A text that was there before the
    // width would stay out of sight.
    onWidthChanged: {
        if (activeFocus)
            return;
        cursorPosition = 0;
        cursorPosition = length;
    }

    background: FieldFrame {
        id: frame
        field: control
    }

    FieldDirection {
        field: control
    }
    ReadingText {
        visible: !control.length && !control.preeditText
        anchors {
            fill: parent
            topMargin: control.topPadding
            bottomMargin: control.bottomPadding
            leftMargin: frame.mirrored ? control.rightPadding : control.leftPadding
            rightMargin: frame.mirrored ? control.leftPadding : control.rightPadding
        }
        text: control.placeholderText
        textFormat: Text.PlainText
        font: control.font
        color: control.placeholderTextColor
        horizontalAlignment: control.horizontalAlignment
        verticalAlignment: Text.AlignVCenter
        elide: Text.ElideRight
    }
    Item {
        id: trailingPlace
        anchors {
            right: parent.right
            rightMargin: 6
            verticalCenter: parent.verticalCenter
            verticalCenterOffset: (frame.above - frame.below) / 2
        }
        width: childrenRect.width
        height: childrenRect.height
    }
    EditMenu {
        field: control
    }
}
