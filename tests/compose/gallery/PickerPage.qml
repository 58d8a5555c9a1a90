import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose

// The picker as the form shows it: in a column that scrolls.
Flickable {
    id: root

    property alias attachmentSize: picker.attachmentSize
    property alias isVideo: picker.isVideo

    objectName: "page"
    contentHeight: picker.height + 32
    ScrollBar.vertical: ScrollBar { }

    FocusScroll { flickable: root }

    RecipientsPicker {
        id: picker
        x: (parent.width - width) / 2
        y: 16
        width: Math.min(400, parent.width - 32)
    }
}
