pragma Singleton

import QtQuick

// How much of a page's edge the frame covers: scrolling content ends that much earlier.
QtObject {
    property real bottom
}
