pragma Singleton

import QtQuick

// What the frame takes of the window.
QtObject {
    // The height of its header: notices stand below it.
    property real top
    // How much of the page's edge it covers: scrolling content ends that much earlier.
    property real bottom
}
