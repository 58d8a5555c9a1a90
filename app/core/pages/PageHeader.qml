import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// What a page is, the way back from it, and what else it offers.
Item {
    id: root

    property string title
    property string subtitle
    // Something in it waits for the user.
    property bool isNews
    // Somebody is there: a green dot stands before the subtitle.
    property bool isLive
    property bool hasBack: true
    default property alias actions: actionPlace.data

    implicitHeight: Math.max(back.visible ? back.height : 0, titles.height, actionPlace.height)

    PageBackButton {
        id: back
        anchors { left: parent.left; leftMargin: -8; verticalCenter: parent.verticalCenter }
        visible: root.hasBack
    }
    Column {
        id: titles
        anchors {
            left: back.visible ? back.right : parent.left
            leftMargin: back.visible ? 4 : 0
            right: actionPlace.left
            rightMargin: 8
            verticalCenter: parent.verticalCenter
        }
        spacing: 2

        Label {
            width: parent.width
            text: root.title
            font: Theme.font(24, 900)
            elide: Text.ElideRight
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Item {
            width: parent.width
            height: words.height
            visible: root.subtitle

            Rectangle {
                id: dot
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                visible: root.isLive
                width: 8
                height: 8
                radius: 4
                color: Theme.success
            }
            Label {
                id: words
                objectName: "pageSubtitle"
                anchors {
                    left: dot.visible ? dot.right : parent.left
                    leftMargin: dot.visible ? 6 : 0
                    right: parent.right
                }
                text: root.subtitle
                font: Theme.font(12, 600)
                color: root.isNews ? Theme.primary : Theme.onSurfaceVariant
                elide: Text.ElideRight
            }
        }
    }
    Row {
        id: actionPlace
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: 8
        onChildrenChanged: Array.from(children).forEach(child => child.anchors.verticalCenter = verticalCenter)
    }
}
