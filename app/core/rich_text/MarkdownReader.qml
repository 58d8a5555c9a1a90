import QtQuick
import Palindorvex.Core

// Shows the markdown of a message, which can be selected and copied. Links open in the browser.
TextEdit {
    id: root

    required property string markdown
    property color linkColor: Theme.primary
    readonly property string html: Markdown.html(markdown)

    text: Markdown.shown(html, linkColor)
    textFormat: TextEdit.RichText
    readOnly: true
    selectByMouse: true
    font: Theme.bodyMedium
    color: Theme.onSurface
    selectionColor: Theme.alpha(Theme.primary, 80)
    selectedTextColor: Theme.onSurface
    wrapMode: TextEdit.Wrap
    Accessible.role: Accessible.StaticText
    Accessible.name: Markdown.plain(markdown)
    onLinkActivated: link => App.open(link)

    CopiedWords {
        reader: root
        written: root.markdown
    }
    HoverHandler {
        cursorShape: root.hoveredLink ? Qt.PointingHandCursor : Qt.IBeamCursor
    }
}
