import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.TextField {
    id: control

    property alias label: frame.label
    property alias icon: frame.icon
    property alias help: frame.help
    // What is wrong with the text; it also colours the field.
    property alias error: frame.error
    // A control at the end of the field, such as a ToolButton.
    property Item trailing

    // Qt says no name of a text that is hidden.
    readonly property string hiddenName: echoMode === TextInput.Normal ? "" : label || placeholderText
    readonly property string remark: [hiddenName, error || help, label && !length && placeholderText].filter(Boolean).join(". ")
    readonly property real startSpace: 16 + frame.iconSpace
    // One less than at the start: a change of the paddings makes Qt lay the text out anew when the
    // field turns round, which it forgets by itself.
    readonly property real endSpace: trailing && trailing.visible ? trailing.width + 8 : 15

    implicitWidth: 240
    implicitHeight: Math.max(44 + frame.above + frame.below, contentHeight + topPadding + bottomPadding)
    topPadding: 14 + frame.above
    bottomPadding: 14 + frame.below
    leftPadding: frame.mirrored ? endSpace : startSpace
    rightPadding: frame.mirrored ? startSpace : endSpace

    font: Theme.bodyLarge
    color: Theme.alpha(Theme.onSurface, Shown.enabled ? 255 : 97)
    placeholderTextColor: Theme.alpha(Theme.onSurface, 100)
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
    // Once a screen reader runs, Qt puts the placeholder there.
    Accessible.onDescriptionChanged: if (Accessible.description !== remark) Accessible.description = Qt.binding(() => remark)

    onTrailingChanged: if (trailing) trailing.parent = trailingPlace
    // Qt scrolls a long text by the cursor and forgets it when the width changes: a text that was there
    // before the width would stay out of sight.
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
