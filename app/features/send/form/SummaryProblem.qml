import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Send

// One problem that keeps the message from being sent, with its remedy where there is one.
Rectangle {
    id: root

    required property summaryRow row

    readonly property color tint: row.pending ? Theme.primary : Theme.error

    signal deselected
    signal connectionWanted

    implicitHeight: Math.max(40, words.height + 18, remedy.visible ? remedy.height : 0)
    radius: 10
    color: Theme.alpha(tint, Theme.dark ? 30 : 16)
    Accessible.role: Accessible.AlertMessage
    Accessible.name: row.text

    ProgressRing {
        anchors.fill: mark
        visible: root.row.pending
        spinning: visible
        stroke: 2
        color: root.tint
    }
    AppIcon {
        id: mark
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        opacity: root.row.pending ? 0 : 1
        icon: "alert"
        size: 18
        color: root.tint
    }
    Label {
        id: words
        anchors { left: mark.right; leftMargin: 10; right: parent.right; verticalCenter: parent.verticalCenter }
        anchors.rightMargin: remedy.visible ? remedy.width + 8 : 12
        text: root.row.text
        font: Theme.font(13, 600)
        color: root.row.pending ? Theme.onSurface : Theme.error
        wrapMode: Text.Wrap
    }
    Button {
        id: remedy
        objectName: "summary-remedy"
        anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
        visible: root.row.isAboutInstagram || root.row.removable.length > 0
        flat: true
        accent: root.tint
        text: root.row.isAboutInstagram ? App.text("مدیریت اتصال", "Manage connection") : App.text("حذف از انتخاب", "Remove from selection")
        onClicked: root.row.isAboutInstagram ? root.connectionWanted() : root.deselected()
    }
}
