import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// The number to which the code was sent. A press on the number goes back to change it.
Column {
    id: root

    required property string phone
    signal clicked

    spacing: 8

    Label {
        width: parent.width
        text: App.text("کد تأیید رو وارد کن", "Enter the code")
        font: Theme.font(22, 800)
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
        Accessible.role: Accessible.Heading
    }
    Label {
        width: parent.width
        text: App.text("یه کد ۵ رقمی به این شماره فرستادیم:", "We texted a 5-digit code to")
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
    T.AbstractButton {
        id: chip
        objectName: "editNumber"
        anchors.horizontalCenter: parent.horizontalCenter
        implicitWidth: label.implicitWidth + 28
        implicitHeight: 36
        Accessible.name: App.text("ویرایش شماره", "Edit number")
        Accessible.description: root.phone
        onClicked: root.clicked()

        contentItem: Item {
            Row {
                id: label
                anchors.centerIn: parent
                spacing: 8
                // The number always reads from the left.
                LayoutMirroring.enabled: false
                LayoutMirroring.childrenInherit: true

                Text {
                    anchors.verticalCenter: parent.verticalCenter
                    text: root.phone
                    textFormat: Text.PlainText
                    font: Theme.font(15, 700)
                    color: Theme.onPrimaryContainer
                }
                AppIcon {
                    anchors.verticalCenter: parent.verticalCenter
                    icon: "edit_rounded"
                    size: 16
                    color: Theme.onPrimaryContainer
                }
            }
        }
        background: Rectangle {
            radius: height / 2
            color: Theme.primaryContainer

            Ink {
                anchors.fill: parent
                control: chip
                color: Theme.primary
                radius: parent.radius
            }
        }
    }
}
