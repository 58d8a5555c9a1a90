import QtQuick
import Palindorvex.Core

// What stands where something could not be loaded, with the way to try again.
EmptyState {
    signal retry

    icon: "cloudOff"
    tint: Theme.error
    action: App.text("تلاش مجدد", "Try again")
    actionIcon: "refresh"
    onTriggered: retry()
}
