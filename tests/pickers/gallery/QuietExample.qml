import QtQuick
import Palindorvex.Core
import Palindorvex.Pickers

Item {
    id: root

    property string from: "23:00"
    property string until: "07:00"
    property bool isEditable: true

    QuietWindowPicker {
        objectName: "picker"
        anchors.centerIn: parent
        width: Math.min(parent.width - 32, 420)
        enabled: root.isEditable
        name: "news"
        from: root.from
        until: root.until
        summary: (from, until, isOvernight) => App.text("از ساعت " + from + " تا " + until + (isOvernight ? " صبح روز بعد" : "") + " چیزی فرستاده نمی‌شه.", "Silent from " + from + " to " + until + (isOvernight ? " the next morning." : "."))
        onPicked: (from, until) => [root.from, root.until] = [from, until]
    }
}
