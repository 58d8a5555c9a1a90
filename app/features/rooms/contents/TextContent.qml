import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// A message's text, or the caption of what it carries. Links open outside; a press beside them goes to the
// bubble.
Item {
    id: root

    required property bubbleRow row
    // The widest that it may get.
    required property real room
    property real topPadding
    required property Item message

    function reachLastLink() { links.itemAt(links.count - 1)?.forceActiveFocus(Qt.BacktabFocusReason); }

    implicitWidth: words.implicitWidth
    implicitHeight: topPadding + words.implicitHeight

    MessageWords {
        id: words
        y: root.topPadding
        width: root.width
        height: implicitHeight
        widest: root.room
        text: root.row.content
        look: ChatTokens.body
        linkColor: ChatTokens.accent
        message: root.message
        onLinkActivated: link => App.open(link)
        // They are there only now.
        onPassedBackwards: Qt.callLater(root.reachLastLink)
    }
    // Tab leads from the message that has the keyboard through its links.
    Repeater {
        id: links
        model: words.isReached ? words.links : null

        T.AbstractButton {
            id: link

            required property wordsLink modelData

            x: modelData.place.x
            y: words.y + modelData.place.y
            width: modelData.place.width
            height: modelData.place.height
            text: modelData.label
            Accessible.role: Accessible.Link
            onClicked: App.open(modelData.address)

            background: Ink {
                control: link
                color: ChatTokens.accent
                radius: 4
                hoverAlpha: 0
                ringDistance: 0
            }
        }
    }
}
