import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// Which message a question is about.
Rectangle {
    id: root

    required property message subject

    width: parent.width
    height: words.height + 20
    visible: words.text
    radius: 12
    color: Theme.surfaceContainerHigh

    Label {
        id: words
        x: 12
        y: 10
        width: parent.width - 24
        text: Markdown.plain(root.subject.content) || root.subject.fileName
        font: Theme.font(13, 600)
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        maximumLineCount: 2
        elide: Text.ElideRight
    }
}
