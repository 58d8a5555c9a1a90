import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Tells that the page couldn't be refreshed, with a button to try again.
Rectangle {
    id: root

    property bool isRefreshing

    signal retry

    implicitHeight: Math.max(40, note.height + 16)
    radius: 12
    color: Theme.alpha(Theme.warning, 20)
    Accessible.role: Accessible.AlertMessage
    Accessible.name: note.text

    AppIcon {
        id: icon
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        icon: "cloudOff"
        size: 16
        color: Theme.onSurfaceVariant
    }
    Label {
        id: note
        anchors { left: icon.right; right: again.left; margins: 8; verticalCenter: parent.verticalCenter }
        text: App.text("به‌روز نشد؛ آخرین وضعیت رو می‌بینی.", "Couldn't refresh. Showing the last update.")
        font: Theme.labelMedium
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
    }
    Button {
        id: again
        objectName: "refreshAgain"
        anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
        implicitHeight: 32
        flat: true
        busy: root.isRefreshing
        font: Theme.font(12, 700)
        icon.width: 14
        text: App.text("دوباره", "Try again")
        onClicked: root.retry()
    }
}
