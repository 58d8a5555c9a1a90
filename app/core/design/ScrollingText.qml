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
    // The bar stands beside the text, not beside the label above the field.
    ScrollBar.vertical: ScrollBar {
        topPadding: root.field.topPadding
        bottomPadding: root.field.bottomPadding
    }
    // Qt has scrolled to the caret before the text had its margins: go back to the beginning.
    Component.onCompleted: {
        contentX = 0;
        contentY = 0;
    }
}
