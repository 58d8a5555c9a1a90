import QtQuick
import Palindorvex.Core
import Palindorvex.Rooms

// A message's text, or the caption of what it carries. Links open outside; a press beside them goes to the
// bubble.
//
// Plain and formatted words each have their own text: one that changed its format in a row that is used again
// would be laid out for each property that follows.
Item {
    id: root

    required property bubbleRow row
    property real topPadding

    // Broken into lines, a text measures a little less. Its bubble must not follow that: the text would be
    // broken anew.
    readonly property real measured: Math.max(plain.implicitWidth, formatted.implicitWidth)
    onMeasuredChanged: if (measured > implicitWidth || measured < 0.99 * implicitWidth) implicitWidth = measured

    component Words: Text {
        required property bool isShown

        y: root.topPadding
        // What is not shown must not be laid out for others' width.
        width: isShown ? root.width : undefined
        visible: isShown
        font: ChatTokens.body.font
        color: ChatTokens.body.color
        wrapMode: Text.Wrap
        Accessible.ignored: true
    }

    implicitHeight: topPadding + (row.isFormatted ? formatted : plain).height

    Words {
        id: plain
        isShown: !root.row.isFormatted
        text: isShown ? root.row.text : ""
        textFormat: Text.PlainText
        lineHeight: ChatTokens.body.lineHeight
        lineHeightMode: Text.FixedHeight
        horizontalAlignment: root.row.isLeftToRight === LayoutMirroring.enabled ? Text.AlignRight : Text.AlignLeft
    }
    // It has its direction within it.
    Words {
        id: formatted
        isShown: root.row.isFormatted
        text: isShown ? Markdown.inkedLinks(root.row.text, ChatTokens.accent) : ""
        textFormat: Text.RichText
        onLinkActivated: link => App.open(link)

        HoverHandler {
            enabled: formatted.hoveredLink
            cursorShape: Qt.PointingHandCursor
        }
    }
}
