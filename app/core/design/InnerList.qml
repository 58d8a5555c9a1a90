import QtQuick
import QtQuick.Controls

// A list within a page. It is as high as its rows; a long one scrolls by itself, so that what follows stays near.
//
//     InnerList { width: parent.width; highest: 420; model: form.chats; delegate: … }
ListView {
    id: root

    property real highest: 420

    // The height of all rows together. It is no binding, since a list learns its length only as it grows, and
    // would go round in a circle.
    property real length

    height: Math.min(length, highest)
    clip: contentHeight > height
    boundsBehavior: Flickable.StopAtBounds
    onContentHeightChanged: length = contentHeight
    ScrollBar.vertical: ScrollBar { }
}
