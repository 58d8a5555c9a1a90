import QtQuick
import Palindorvex.Rooms

// What a message carries besides its text, by its kind: one file a kind, in contents/.
//
// A content takes the row and tells its implicitWidth and implicitHeight. One that is a picture has
// `readonly property bool isPicture: true`: the time then stands over it.
Loader {
    id: root

    required property bubbleRow row

    readonly property bool isPicture: item?.isPicture ?? false

    sourceComponent: row.kind === "text" ? null : file

    Component {
        id: file
        FileContent { row: root.row }
    }
}
