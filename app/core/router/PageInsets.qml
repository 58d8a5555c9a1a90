pragma Singleton

import QtQuick

// How much of the window the frame around the signed-in pages covers.
QtObject {
    // The width of the buttons at the upper end corner: notices stand beside them.
    property real corner
    // The height of what covers a page's lower edge. Scrolling content ends that much earlier.
    property real bottom
}
