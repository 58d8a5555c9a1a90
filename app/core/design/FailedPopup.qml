import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Blocks the window after a failure that leaves nothing to work with. Only its two buttons close it, or
// the service when it is back after an outage.
Dialog {
    id: root

    property string message
    property string icon: "cloudOff"

    signal retry
    signal signOut

    maximumWidth: 360
    margins: 32
    padding: 24
    topPadding: 24
    bottomPadding: 0
    closePolicy: Popup.NoAutoClose
    // The popup opens by itself, so it must not take the keyboard from somebody who writes.
    focus: false
    title: message
    header: null

    contentItem: DialogColumn {
        IconDisc {
            anchors.horizontalCenter: parent.horizontalCenter
            icon: root.icon
            tint: Theme.danger
            size: 64
        }
        Label {
            width: parent.width
            topPadding: 20
            text: root.message
            color: Theme.alpha(Theme.onSurface, 200)
            lineHeight: 1.15
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
    }
    footer: Item {
        implicitHeight: answers.height + 48

        Column {
            id: answers
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 24 }
            spacing: 7

            Button {
                id: again
                objectName: "retry"
                width: parent.width
                verticalPadding: 14
                text: App.text("تلاش مجدد", "Try again")
                icon.name: "refresh"
                // The popup closes first, so that what comes next stands on the page.
                onClicked: {
                    root.close();
                    root.retry();
                }
            }
            Button {
                objectName: "signOut"
                width: parent.width
                outlined: true
                accent: Theme.danger
                edge: Theme.alpha(Theme.danger, 128)
                icon.name: "logout_rounded"
                icon.width: 16
                text: "خروج از حساب"
                onClicked: {
                    root.close();
                    root.signOut();
                }
            }
        }
    }
    Connections {
        target: Outage
        enabled: root.visible
        function onEnded() { again.clicked() }
    }
    background: Rectangle {
        radius: 20
        color: Theme.surfaceContainerHighest
        border.width: 0.5
        border.color: Theme.outline

        SoftShadow {
            anchors.fill: parent
            z: -1
            offset: 12
            blur: 32
            color: Theme.alpha("black", 30)
        }
    }
}
