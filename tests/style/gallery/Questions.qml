import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Asks questions, and remembers what became of each.
Item {
    id: root

    property string asked
    property string text: "اتاق «فروشگاه» برای همیشه حذف می‌شه."
    property string answer
    property int motion: Theme.duration(250)
    property alias search: search.text
    property bool isFormOn: true

    Column {
        width: 240
        Button { objectName: "busy"; busy: root.asked === "busy"; enabled: root.visible; text: "در حال ارسال"; onClicked: root.answer = "pressed" }
        Row {
            enabled: root.isFormOn

            Button { objectName: "save"; busy: root.asked === "saving"; text: "ذخیره"; onClicked: root.answer = "save" }
            ToolButton { objectName: "reload"; busy: root.asked === "saving"; text: "دوباره"; icon.name: "refresh"; onClicked: root.answer = "reload" }
        }
        SearchField { id: search; objectName: "search"; width: parent.width; text: "گل" }
    }
    ConfirmDialog {
        visible: root.asked === "confirm"
        title: "اتاق حذف بشه؟"
        message: root.text
        onAccepted: root.answer = "accepted"
        onRejected: root.answer = "rejected"
    }
    FailedPopup {
        visible: root.asked === "failed"
        message: root.text
        onRetry: root.answer = opened ? "too early" : "retry"
        onSignOut: root.answer = opened ? "too early" : "signOut"
    }
    ToastOverlay { }
}
