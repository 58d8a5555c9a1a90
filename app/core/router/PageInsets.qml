pragma Singleton

import QtQuick

// What the frame takes of the window.
QtObject {
    // The width of the buttons at the upper end corner: notices stand beside them.
    property real corner
    // How much of the page's edge it covers: scrolling content ends that much earlier.
    property real bottom
}
