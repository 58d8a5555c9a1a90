import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// One scrolling tab of ClassicAddChat, which keeps its own scroll position: ClassicWay { ClassicStart { … } }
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
