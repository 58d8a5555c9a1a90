pragma Singleton

import QtQuick

// Runs while skeletons have only just come into sight. They stay until it has ended, for what flashes by is
// worse than a wait.
Timer {
    interval: 300
}
