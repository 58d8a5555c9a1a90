import QtQuick
import Palindorvex.Core
import Palindorvex.Support

// The text of a message or of the answer to a frequent question. It can be selected and copied. Enter
// opens the link at the cursor, or else the first one.
TextEdit {
    id: root

    required property string html
    property color linkColor: Theme.primary
    property string spoken

    readonly property string linkAtCursor: linkAt(cursorRectangle.x, cursorRectangle.y + 4)

    function openLink() { SupportLinks.open(linkAtCursor || SupportLinks.firstIn(html)); }

    text: Markdown.shown(html, linkColor)
    textFormat: TextEdit.RichText
    readOnly: true
    selectByMouse: true
    selectByKeyboard: true
    activeFocusOnTab: true
    font: Theme.bodyMedium
    color: Theme.onSurface
    selectionColor: Theme.alpha(Theme.primary, 80)
    selectedTextColor: color
    wrapMode: TextEdit.Wrap
    Accessible.role: Accessible.StaticText
    Accessible.name: spoken || getText(0, length)
    onLinkActivated: link => SupportLinks.open(link)
    Keys.onReturnPressed: openLink()
    Keys.onEnterPressed: openLink()

    CopiedWords {
        reader: root
        written: root.html
    }
    HoverHandler {
        cursorShape: root.hoveredLink ? Qt.PointingHandCursor : Qt.IBeamCursor
    }
}
