import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// A tip, a part of which may lead to another page, such as the other way to connect the same messenger.
Rectangle {
    id: root

    required property string markup
    required property string text
    // The name of the page to which the tip leads; empty when it leads nowhere.
    property string page

    implicitHeight: words.height + 24
    radius: 12
    color: Theme.alpha(Theme.primary, Theme.dark ? 20 : 12)
    border.width: 1
    border.color: Theme.alpha(Theme.primary, 50)

    AppIcon {
        id: mark
        anchors { left: parent.left; leftMargin: 14 }
        y: words.y + 2
        icon: "lightbulb_outline_rounded"
        size: 16
        color: Theme.primary
    }
    LinkText {
        id: words
        objectName: root.page ? "guide-link-" + root.page : ""
        anchors { left: mark.right; leftMargin: 8; right: parent.right; rightMargin: 14 }
        anchors.verticalCenter: parent.verticalCenter
        text: root.markup
        spoken: root.text
        target: root.page
        font: Theme.font(12, 500)
        onLinkActivated: page => Router.goNamed(page)
    }
}
