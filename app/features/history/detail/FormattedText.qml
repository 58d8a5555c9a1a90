import QtQuick
import Palindorvex.Core

MarkdownReader {
    font.family: Theme.bodyMedium.family
    font.pixelSize: 14
    text: `<style>code{color:${Theme.primary};font-size:13px}</style>` + Markdown.shown(html, linkColor)
}
