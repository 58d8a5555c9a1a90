import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Editor
import Palindorvex.Style

// The area in which formatted text is written. It grows with its text from minimumHeight to
// maximumHeight and scrolls beyond; the text itself belongs to the controller.
FocusScope {
    id: root

    required property RichTextController controller
    property string placeholder
    property font font: Theme.font(14)
    // The height of a line, as a multiple of the font's size.
    property real lineHeight: 1.6
    property real padding: 12
    property real minimumHeight: 46
    property real maximumHeight: Infinity
    property alias readOnly: edit.readOnly
    // The text area itself, for items that draw over the text or need to know where its words stand.
    readonly property alias textEdit: edit
    // Qt gives an empty text the height of its typeface, which is not that of its lines.
    readonly property real textHeight: edit.length ? edit.contentHeight : view.lineHeight
    // The most characters that can be written; 0 for no limit.
    property alias maximumLength: view.maximumLength

    function format(attribute: string, value: var) { view.format(attribute, value) }

    implicitWidth: 240
    implicitHeight: Math.max(minimumHeight, Math.min(maximumHeight, textHeight + 2 * padding))

    Flickable {
        id: flickable
        anchors.fill: parent
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        ScrollBar.vertical: ScrollBar { }
        // Qt keeps the cursor in sight when it moves, but not when the field gets lower.
        onHeightChanged: {
            const end = edit.cursorRectangle.y + edit.cursorRectangle.height + root.padding;
            if (edit.activeFocus)
                contentY = Math.max(contentY, end - height);
        }

        T.TextArea.flickable: T.TextArea {
            id: edit
            objectName: "editorText"
            focus: true
            // The Flickable takes these for the size of its content.
            implicitWidth: flickable.width
            implicitHeight: contentHeight + topPadding + bottomPadding
            padding: root.padding
            // Nothing is drawn into the padding, and the underlines of the last line need 3 pixels of it.
            bottomPadding: root.padding - 3
            font: root.font
            color: Theme.onSurface
            selectionColor: Theme.alpha(Theme.primary, 80)
            selectedTextColor: Theme.onSurface
            selectByMouse: true
            persistentSelection: true
            textFormat: TextEdit.PlainText
            wrapMode: TextEdit.Wrap
            Accessible.name: root.placeholder
            cursorDelegate: TextCursor {
                field: edit
            }

            HoverHandler {
                cursorShape: Qt.IBeamCursor
            }
            Text {
                visible: (root.controller?.empty ?? true) && !edit.preeditText
                x: root.padding
                y: root.padding
                width: edit.width - 2 * root.padding
                text: root.placeholder
                textFormat: Text.PlainText
                font: root.font
                color: Theme.onSurfaceVariant
                lineHeightMode: Text.FixedHeight
                lineHeight: view.lineHeight
                horizontalAlignment: Text.AlignLeft
                wrapMode: Text.Wrap
                maximumLineCount: Math.max(1, (root.minimumHeight - 2 * root.padding) / view.lineHeight)
                elide: Text.ElideRight
            }
            EditMenu {
                field: clipboard
            }
        }
    }
    RichTextView {
        id: view
        textEdit: edit
        controller: root.controller
        linkColor: Theme.primary
        lineHeight: Math.round(root.font.pixelSize * root.lineHeight)
    }
    // The EditMenu works on this: it cuts and pastes with the formats of the text.
    Item {
        id: clipboard
        readonly property bool readOnly: edit.readOnly
        readonly property bool canPaste: !edit.readOnly
        readonly property string selectedText: edit.selectedText
        readonly property int length: edit.length

        function cut() { view.cut() }
        function copy() { view.copy() }
        function paste() { view.paste() }
        function selectAll() { edit.selectAll() }
    }
}
