import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A page in the panel that adds chats, with a place of its own: ClassicWay { ClassicStart { … } }
Flickable {
    id: root

    default property alias content: column.data

    contentHeight: column.height
    clip: true
    ScrollBar.vertical: ScrollBar { }

    Column {
        id: column
        x: 20
        width: parent.width - 40
        bottomPadding: 24
    }
}
