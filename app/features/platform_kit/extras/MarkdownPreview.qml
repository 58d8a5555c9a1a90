import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// A signature or a replacement as the message will show it.
Text {
    id: root

    // The HTML that a SignaturePreview or a ReplacementEntry gives.
    required property string html

    text: Markdown.shown(html, Theme.primary)
    textFormat: Text.RichText
    font: Theme.bodyMedium
    color: Theme.onSurface
    wrapMode: Text.Wrap
    Accessible.role: Accessible.StaticText
    Accessible.name: MarkdownPreviews.spoken(html)
}
