import QtQuick
import Palindorvex.Core

// What stands where something could not be loaded, with the way to try again. When the service is back
// after an outage, it does so by itself.
EmptyState {
    id: root

    // Covered by another page, it is out of sight and still needed.
    property bool isNeeded: visible

    signal retry

    onVisibleChanged: isNeeded = visible || !parent?.visible

    icon: "cloudOff"
    tint: Theme.error
    action: App.text("تلاش مجدد", "Try again")
    actionIcon: "refresh"
    onTriggered: retry()

    Connections {
        target: Outage
        enabled: root.isNeeded
        function onEnded() { root.retry() }
    }
}
