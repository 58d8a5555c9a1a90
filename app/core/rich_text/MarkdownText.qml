import QtQuick
import Palindorvex.Core

// A message's markdown, to be read. Links open outside; a press beside them goes to what lies below.
Text {
    id: root

    required property string markdown
    readonly property string html: Markdown.html(markdown)

    text: Markdown.inkedLinks(html, linkColor)
    textFormat: Text.RichText
    font: Theme.bodyMedium
    color: Theme.onSurface
    linkColor: Theme.primary
    wrapMode: Text.Wrap
    Accessible.role: Accessible.StaticText
    Accessible.name: Markdown.plain(markdown)
    onLinkActivated: link => App.open(link)

    HoverHandler {
        enabled: root.hoveredLink
        cursorShape: Qt.PointingHandCursor
    }
}
