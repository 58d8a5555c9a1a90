import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Rectangle {
    id: root

    signal retry

    implicitHeight: 40
    radius: 12
    color: Theme.alpha(Theme.error, 18)
    border.color: Theme.alpha(Theme.error, 60)
    Accessible.role: Accessible.AlertMessage
    Accessible.name: note.text

    AppIcon {
        id: icon
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        icon: "alert"
        size: 18
        color: Theme.error
    }
    Label {
        id: note
        anchors { left: icon.right; right: again.left; margins: 8; verticalCenter: parent.verticalCenter }
        text: App.text("آمار بارگذاری نشد.", "Couldn't load the stats.")
        font: Theme.font(12, 600)
        color: Theme.error
        elide: Text.ElideRight
    }
    Button {
        id: again
        objectName: "statsAgain"
        anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
        implicitHeight: 32
        flat: true
        accent: Theme.error
        font: Theme.font(12, 700)
        text: App.text("تلاش مجدد", "Try again")
        onClicked: root.retry()
    }
}
