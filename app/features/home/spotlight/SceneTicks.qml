import QtQuick
import Palindorvex.Core

AppIcon {
    anchors.right: parent?.right
    icon: "done_all_rounded"
    size: 11
}
