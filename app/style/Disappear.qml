import QtQuick
import Palindorvex.Core

Transition {
    NumberAnimation { property: "opacity"; from: 1; to: 0; duration: Theme.duration(120) }
}
