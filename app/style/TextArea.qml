import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.TextArea {
    id: control

    property alias label: frame.label
    property alias help: frame.help
    // Tells the user what is wrong with the text. The field is red then.
    property alias error: frame.error

    readonly property string remark: [error || help, label && !length && placeholderText].filter(Boolean).join(". ")

    implicitWidth: 240
    implicitHeight: Math.max(96 + frame.above + frame.below, contentHeight + topPadding + bottomPadding)
    topPadding: 14 + frame.above
    bottomPadding: 14 + frame.below
    leftPadding: 16
    rightPadding: 16

    font: Theme.bodyLarge
    color: Theme.alpha(Theme.onSurface, Shown.enabled ? 255 : 97)
    placeholderTextColor: Theme.onSurfaceVariant
    selectionColor: Theme.alpha(Theme.primary, 80)
    selectedTextColor: Theme.onSurface
    horizontalAlignment: TextEdit.AlignLeft
    textFormat: TextEdit.PlainText
    wrapMode: TextEdit.Wrap
    selectByMouse: true
    cursorDelegate: TextCursor {
        field: control
    }

    // Tab leads on to the next field. By itself, Qt would write a tab.
    Keys.onTabPressed: nextItemInFocusChain().forceActiveFocus(Qt.TabFocusReason)
    Keys.onBacktabPressed: nextItemInFocusChain(false).forceActiveFocus(Qt.BacktabFocusReason)

    Accessible.name: label || placeholderText
    Accessible.description: remark
    // Once a screen reader runs, Qt writes the placeholder into the description.
    Accessible.onDescriptionChanged: if (Accessible.description !== remark) Accessible.description = Qt.binding(() => remark)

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
            leftMargin: control.leftPadding
            rightMargin: control.rightPadding
        }
        text: control.placeholderText
        textFormat: Text.PlainText
        font: control.font
        color: control.placeholderTextColor
        horizontalAlignment: Text.AlignLeft
        wrapMode: Text.Wrap
    }
    EditMenu {
        field: control
    }
}
