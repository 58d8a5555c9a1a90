import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Message

// The picker of recipients in a page that scrolls, as in the sending form.
Flickable {
    id: root

    required property ChatSelection selection
    property alias attachmentSize: picker.attachmentSize
    property alias isVideo: picker.isVideo

    objectName: "page"
    contentHeight: picker.height + 32
    ScrollBar.vertical: ScrollBar { }

    RecipientsPicker {
        id: picker
        selection: root.selection
        x: (parent.width - width) / 2
        y: 16
        width: Math.min(400, parent.width - 32)
    }
}
