import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A help text that opens when its title is pressed: FoldedHelp { width: parent.width; title: …; Label { … } }
Column {
    id: root

    property alias title: title.text
    property string icon: title.checked ? "expand_less_rounded" : "expand_more_rounded"
    default property alias content: place.data

    spacing: 8

    Button {
        id: title
        anchors.left: parent.left
        checkable: true
        flat: true
        icon.name: root.icon
    }
    Unfolding {
        width: parent.width
        isOpen: title.checked

        Column {
            id: place
            width: parent.width
            spacing: 10
        }
    }
}
