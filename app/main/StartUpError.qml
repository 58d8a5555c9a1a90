import QtQuick
import Palindorvex.Core

// Shown in place of the application when the stored session can't be read.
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
