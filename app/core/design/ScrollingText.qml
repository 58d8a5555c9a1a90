import QtQuick
import QtQuick.Controls

// A text of several lines that grows with what is written, and scrolls once it has its greatest height.
//
//     ScrollingText { width: parent.width; highest: 220; TextArea { label: …; text: … } }
Flickable {
    id: root

    required property real highest
    default required property TextArea field

    implicitHeight: Math.min(field.implicitHeight, highest)
    clip: contentHeight > height
    boundsBehavior: Flickable.StopAtBounds
    TextArea.flickable: field
    ScrollBar.vertical: ScrollBar { }
    // Qt looked for the caret before the text had its margins.
    Component.onCompleted: {
        contentX = 0;
        contentY = 0;
    }
}
