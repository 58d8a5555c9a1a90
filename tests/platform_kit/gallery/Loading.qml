import QtQuick
import Palindorvex.PlatformKit

Item {
    PlatformWorkspaceLoading {
        x: 16
        y: 16
        width: parent.width - 32
    }
}
