import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// A step of the SetupChecklist. The one to do now has an explanation and a button.
Item {
    id: root

    required property setupStep row

    implicitHeight: texts.height + (row.isLast ? 0 : 16)
    Accessible.role: Accessible.ListItem
    Accessible.name: row.spoken

    Behavior on implicitHeight {
        NumberAnimation {
            duration: Theme.duration(250)
            easing.type: Easing.OutCubic
        }
    }
    Rectangle {
        anchors { left: parent.left; leftMargin: 13; top: parent.top; topMargin: 32; bottom: parent.bottom; bottomMargin: 4 }
        width: 2
        radius: 1
        visible: !root.row.isLast
        color: root.row.isDone ? Theme.alpha(Theme.success, 90) : Theme.outline
    }
    SetupMarker {
        id: marker
        anchors.left: parent.left
        row: root.row
    }
    Column {
        id: texts
        anchors { left: marker.right; leftMargin: 12; right: parent.right }

        Item {
            width: parent.width
            height: 28

            Label {
                anchors { left: parent.left; right: done.visible ? done.left : parent.right; rightMargin: done.visible ? 8 : 0; verticalCenter: parent.verticalCenter }
                text: root.row.title
                font: Theme.font(15, root.row.isDue ? 800 : 600)
                color: root.row.isDue ? Theme.onSurface : Theme.onSurfaceVariant
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Label {
                id: done
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                visible: root.row.isDone
                text: root.row.state
                font: Theme.font(11, 700)
                color: Theme.readable(Theme.success)
                Accessible.ignored: true
            }
        }
        Label {
            width: parent.width
            visible: !root.row.isDone && !root.row.isDue
            text: root.row.state
            font: Theme.labelSmall
            color: Theme.onSurfaceVariant
            Accessible.ignored: true
        }
        Loader {
            width: parent.width
            active: root.row.isDue
            visible: active
            sourceComponent: Column {
                spacing: 12

                Label {
                    width: parent.width
                    text: root.row.body
                    color: Theme.onSurfaceVariant
                    lineHeight: 1.1
                    wrapMode: Text.Wrap
                }
                AppGradientButton {
                    objectName: "setupAction"
                    anchors.left: parent.left
                    icon.name: root.row.icon
                    text: root.row.action
                    onClicked: Router.goNamed(root.row.route)
                }
            }
        }
    }
}
