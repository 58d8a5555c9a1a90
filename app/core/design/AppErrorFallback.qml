import QtQuick
import Palindorvex.Core
import QtQuick.Controls

// Takes the place of a page that could not be built, and leads back to the dashboard.
Column {
    id: root

    objectName: "brokenPage"
    width: Math.min(parent?.width ?? 360, 360)
    padding: 24
    spacing: 12

    AppIcon {
        anchors.horizontalCenter: parent.horizontalCenter
        icon: "error_outline_rounded"
        size: 40
        color: Theme.error
    }
    Label {
        width: parent.width - 48
        text: "این بخش درست نمایش داده نشد."
        font: Theme.font(15, 700)
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
    Button {
        anchors.horizontalCenter: parent.horizontalCenter
        flat: true
        text: "بازگشت به داشبورد"
        onClicked: Router.go("/")
    }
}
