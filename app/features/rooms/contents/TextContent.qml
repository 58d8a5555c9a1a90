import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// A message's text, or the caption of what it carries. A press on a link opens it, and a
// press beside the links goes to the bubble.
Item {
    id: root

    required property bubbleRow row
    // The greatest width that the text may take.
    required property real widest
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
        widest: root.widest
        text: root.row.content
        look: ChatTokens.body
        linkColor: ChatTokens.accent
        message: root.message
        onLinkActivated: link => App.open(link)
        // The buttons of the links are made only in this turn, so the focus can go there after it.
        onPassedBackwards: Qt.callLater(root.reachLastLink)
    }
    // Invisible buttons over the links, made while the keyboard focus is in the message: Tab leads through them.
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
