import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The title of a page, the way back from it, and its other buttons.
Item {
    id: root

    property string title
    property string subtitle
    property string subtitleIcon
    // Whether the line of the subtitle stays while that is empty, such as before the page has loaded.
    property bool keepsSubtitle
    // Whether the subtitle tells of something that waits for the user; it is coloured then.
    property bool isNews
    // Whether a green dot before the subtitle says that somebody is there for the user.
    property bool isLive
    property bool hasBack: true
    // The messenger to which the page belongs; its logo stands before the title.
    property string messenger
    default property alias actions: actionPlace.data

    // The header is as high as a button even without one: most buttons come when the page has loaded, and would push
    // it down.
    implicitHeight: Math.max(44, titles.height, actionPlace.height)

    PageBackButton {
        id: back
        anchors { left: parent.left; leftMargin: -8; verticalCenter: parent.verticalCenter }
        visible: root.hasBack
    }
    IconTile {
        id: logo
        anchors { left: back.visible ? back.right : parent.left; leftMargin: back.visible ? 4 : 0; verticalCenter: parent.verticalCenter }
        visible: messenger
        messenger: root.messenger
    }
    Column {
        id: titles
        anchors {
            left: logo.visible ? logo.right : back.visible ? back.right : parent.left
            leftMargin: logo.visible ? 12 : back.visible ? 4 : 0
            right: actionPlace.left
            rightMargin: 8
            verticalCenter: parent.verticalCenter
        }
        spacing: 2

        Label {
            width: parent.width
            text: root.title
            font: Theme.font(24, 900)
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 18
            elide: Text.ElideRight
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Item {
            width: parent.width
            height: subtitle.height
            visible: root.subtitle || root.keepsSubtitle

            Row {
                id: sign
                anchors.left: parent.left
                y: (Math.min(subtitle.height, 18) - height) / 2
                visible: root.isLive || root.subtitleIcon

                Rectangle {
                    visible: root.isLive
                    width: 8
                    height: 8
                    radius: 4
                    color: Theme.success
                }
                AppIcon {
                    visible: root.subtitleIcon
                    icon: root.subtitleIcon
                    size: 14
                    color: subtitle.color
                }
            }
            Label {
                id: subtitle
                objectName: "pageSubtitle"
                anchors { left: sign.visible ? sign.right : parent.left; leftMargin: sign.visible ? 6 : 0; right: parent.right }
                text: root.subtitle
                font: Theme.font(12, 600)
                color: root.isNews ? Theme.primary : Theme.onSurfaceVariant
                wrapMode: Text.Wrap
                maximumLineCount: 2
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
