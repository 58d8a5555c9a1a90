import QtQuick
import Palindorvex.Core

// What stands where something could not be loaded, with the way to try again. When the service is back
// after an outage, it does so by itself.
EmptyState {
    id: root

    // False while another page covers it, or while something else is about to take its place.
    readonly property bool isInUse: visible && enabled
    // The service has come back meanwhile.
    property bool isRetryDue

    signal retry

    onIsInUseChanged: {
        if (isInUse && isRetryDue) {
            isRetryDue = false;
            retry();
        }
    }

    icon: "cloudOff"
    tint: Theme.error
    action: App.text("تلاش مجدد", "Try again")
    actionIcon: "refresh"
    onTriggered: retry()

    Connections {
        target: Outage
        function onEnded() {
            if (root.isInUse)
                root.retry();
            else
                root.isRetryDue = !root.enabled;
        }
    }
}
