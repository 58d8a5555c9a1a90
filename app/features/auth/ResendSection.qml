import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The button to send another code, or the time until that is possible.
Item {
    id: root

    required property string wait
    required property bool loading
    signal clicked

    implicitHeight: 32

    BouncingDots {
        anchors.centerIn: parent
        visible: root.loading
    }
    Label {
        anchors.centerIn: parent
        visible: !root.loading && root.wait
        text: root.wait
        font: Theme.font(13)
        color: Theme.onSurfaceVariant
    }
    Button {
        objectName: "resend"
        anchors.centerIn: parent
        visible: !root.loading && !root.wait
        flat: true
        icon.name: "refresh_rounded"
        text: App.text("ارسال مجدد", "Send again")
        onClicked: root.clicked()
    }
}
