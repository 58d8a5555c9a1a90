import QtQuick
import Palindorvex.Core

// Takes the place of what could not be loaded, and offers to try again. When the service is back after an
// outage, it does so by itself.
EmptyState {
    id: root

    // False while another page covers the ErrorState, or while something else is about to take its place.
    readonly property bool isInUse: visible && enabled
    // Whether the service came back while the ErrorState was covered. It tries again once it is in use.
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
