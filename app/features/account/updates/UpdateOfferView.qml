import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account

// Says what is new in the offered version, with the button that installs it: the content of both update prompts.
Flickable {
    id: root

    required property updateOffer offer
    property bool canPostpone
    signal accepted
    signal postponed

    implicitWidth: 372
    implicitHeight: column.height
    contentHeight: column.height
    clip: contentHeight > height
    boundsBehavior: Flickable.StopAtBounds

    // The scroll bar stands beside the text, in the padding of the prompt.
    ScrollBar.vertical: ScrollBar {
        parent: root.parent
        anchors { left: root.right; leftMargin: 4; top: root.top; bottom: root.bottom }
    }

    Column {
        id: column
        width: root.width

        GradientBox {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 64
            height: 64
            radius: 20
            from: Theme.brand
            to: "#339EEB"

            AppIcon {
                anchors.centerIn: parent
                icon: "rocket"
                size: 30
                color: "white"
            }
        }
        Label {
            width: parent.width
            topPadding: 16
            text: root.offer.title
            font: Theme.font(22, 900)
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
            Accessible.role: Accessible.Heading
        }
        Item {
            width: parent.width
            height: chip.height + 8

            VersionChip {
                id: chip
                anchors.bottom: parent.bottom
                anchors.horizontalCenter: parent.horizontalCenter
                offer: root.offer
            }
        }
        Label {
            width: parent.width
            topPadding: 12
            text: root.offer.message
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
            lineHeight: 1.3
            horizontalAlignment: Text.AlignHCenter
        }
        Item {
            width: parent.width
            height: 16
            visible: notes.visible
        }
        ReleaseNotes {
            id: notes
            width: parent.width
            visible: points.length > 0
            points: root.offer.points
        }
        Item {
            width: parent.width
            height: 20
        }
        Button {
            objectName: "startUpdate"
            width: parent.width
            text: root.offer.action
            icon.name: "rocket"
            onClicked: root.accepted()
        }
        Item {
            width: parent.width
            height: 8
            visible: root.canPostpone
        }
        Button {
            objectName: "postponeUpdate"
            width: parent.width
            visible: root.canPostpone
            flat: true
            text: App.text("بعداً", "Later")
            onClicked: root.postponed()
        }
    }
}
