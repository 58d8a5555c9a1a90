import QtQuick
import Palindorvex.Core
import Palindorvex.ImageEditor

// The field in which a text for the picture is written, over the dimmed picture and in the look that it will
// have.
Item {
    id: root

    property alias canvas: writing.canvas
    readonly property alias writing: writing

    function finish() {
        writing.finish(field.width);
    }

    onVisibleChanged: if (visible) writing.begin()

    WritingTool {
        id: writing
    }
    Rectangle {
        anchors.fill: parent
        color: Qt.alpha(EditorColors.ground, 0.72)
    }
    MouseArea {
        anchors.fill: parent
        onPressed: field.forceActiveFocus()
    }
    Flickable {
        anchors { fill: parent; margins: 24 }
        contentHeight: Math.max(height, field.height)
        boundsBehavior: Flickable.StopAtBounds
        clip: true

        Rectangle {
            anchors.centerIn: field
            width: field.contentWidth + 0.64 * writing.pixelSize
            height: field.contentHeight + 0.22 * writing.pixelSize
            radius: 0.29 * writing.pixelSize
            color: writing.color
            visible: writing.hasPlate && field.text
        }
        TextEdit {
            id: field
            objectName: "writingField"
            anchors.centerIn: parent
            // Lines break where the picture ends, but a card number stays whole: a text that is wider than the picture
            // becomes smaller.
            width: Math.min(parent.width, Math.max(root.canvas.pictureRect.width, 11 * writing.pixelSize))
            text: writing.text
            textFormat: TextEdit.PlainText
            font.family: "Dana"
            font.bold: true
            font.pixelSize: writing.pixelSize
            color: writing.ink
            selectionColor: EditorColors.accent
            horizontalAlignment: writing.alignment
            LayoutMirroring.enabled: false
            wrapMode: TextEdit.Wrap
            selectByMouse: true
            focus: root.visible
            Accessible.name: "متن را بنویسید"
            onTextChanged: {
                const place = writing.placeOfTurnedNumber(text);
                if (place >= 0)
                    insert(place, "\u200E");
                else
                    writing.text = text;
            }
            onVisibleChanged: if (visible) forceActiveFocus()
            // The field is enabled again when the CloseQuestion was answered.
            onEnabledChanged: if (enabled && visible) forceActiveFocus()

            FieldDirection {
                field: field
                isAligned: true
            }
        }
        Text {
            anchors.centerIn: field
            text: "متن را بنویسید"
            font: field.font
            color: Qt.alpha(EditorColors.ink, 0.45)
            visible: !field.text && !field.preeditText
        }
    }
}
