import QtQuick
import Palindorvex.Core

// Stands in place of the application where the stored session can't be reached.
Rectangle {
    id: root

    required property string message

    color: Theme.surface

    EmptyState {
        anchors.centerIn: parent
        icon: "lock"
        tint: Theme.error
        title: App.text("پالیندورکس باز نشد", "Palindorvex could not open")
        text: root.message
    }
}
