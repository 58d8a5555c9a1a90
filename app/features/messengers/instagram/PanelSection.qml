import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// The title and explanation above a group of chats: PanelSection { width: parent.width; title: …; text: … }
Column {
    id: root

    property string title
    property string text

    topPadding: 4
    spacing: 2

    Label {
        width: parent.width
        text: root.title
        font: Theme.font(14, 800)
        wrapMode: Text.Wrap
        Accessible.role: Accessible.Heading
    }
    PanelNote {
        width: parent.width
        text: root.text
    }
}
