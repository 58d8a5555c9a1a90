import QtQuick
import Palindorvex.Core
import Palindorvex.Rooms

// A message's text, or the caption of what it carries. Links open outside; a press beside them goes to the
// bubble.
Text {
    id: root

    required property bubbleRow row

    text: row.isFormatted ? Markdown.inkedLinks(row.text, ChatTokens.accent) : row.text
    textFormat: row.isFormatted ? Text.RichText : Text.PlainText
    font: ChatTokens.body.font
    color: ChatTokens.body.color
    lineHeight: row.isFormatted ? 1 : ChatTokens.body.lineHeight
    lineHeightMode: row.isFormatted ? Text.ProportionalHeight : Text.FixedHeight
    // A formatted text has its direction within it.
    horizontalAlignment: row.isFormatted ? undefined
                         : row.isLeftToRight === LayoutMirroring.enabled ? Text.AlignRight : Text.AlignLeft
    wrapMode: Text.Wrap
    Accessible.ignored: true
    onLinkActivated: link => App.open(link)

    HoverHandler {
        enabled: root.hoveredLink
        cursorShape: Qt.PointingHandCursor
    }
}
