import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// The QR code that a phone scans, on white in both themes. If it can't be shown, a text says so.
Item {
    id: root

    property alias source: picture.source

    implicitHeight: 216

    Rectangle {
        anchors.centerIn: parent
        width: 216
        height: 216
        radius: 16
        visible: picture.status !== Image.Error
        color: "white"

        Image {
            id: picture
            objectName: "whatsapp-qr"
            anchors.centerIn: parent
            width: 200
            height: 200
            fillMode: Image.PreserveAspectFit
            smooth: false
            Accessible.role: Accessible.Graphic
            Accessible.name: App.text("کد QR", "QR code")
        }
    }
    Rectangle {
        anchors.centerIn: parent
        width: 200
        height: 200
        radius: 12
        visible: picture.status === Image.Error
        color: Theme.alpha(PlatformDesign.error, 20)

        Column {
            anchors.centerIn: parent
            width: parent.width - 32
            spacing: 10

            AppIcon {
                anchors.horizontalCenter: parent.horizontalCenter
                icon: "broken_image_outlined"
                size: 36
                color: PlatformDesign.error
            }
            Label {
                width: parent.width
                text: App.text("نمایش کد QR ممکن نشد. کد جدید دریافت کنید.",
                               "The QR code could not be displayed. Request a new code.")
                font: Theme.font(13)
                color: PlatformDesign.error
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.Wrap
                Accessible.role: Accessible.AlertMessage
            }
        }
    }
}
