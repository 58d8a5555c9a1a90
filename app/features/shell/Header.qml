import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Notifications
import Palindorvex.Shell

// The bar over every signed-in page. A click in it leaves the keyboard in the text that is being written.
Rectangle {
    id: root

    required property FrameController frame
    required property int navigation
    readonly property alias actionsWidth: actions.width

    implicitHeight: 61
    color: Theme.surfaceContainerHighest

    T.AbstractButton {
        id: title
        objectName: "home"
        anchors { left: parent.left; leftMargin: 8; verticalCenter: actions.verticalCenter }
        padding: 8
        implicitWidth: implicitContentWidth + 16
        implicitHeight: 48
        text: App.text("پالیندورکس", "Palindorvex")
        contentItem: BrandTitle { }
        background: Item {
            Ink {
                anchors.fill: parent
                control: title
                color: Theme.primary
                radius: 12
                hoverAlpha: 0
                ringDistance: -2
            }
        }
        onClicked: Router.goNamed("dashboard")
    }
    Row {
        id: actions
        anchors { right: parent.right; rightMargin: 12; top: parent.top }
        height: 60
        spacing: root.navigation === Navigation.BottomBar ? 2 : 10

        NotificationDropdown {
            anchors.verticalCenter: parent.verticalCenter
        }
        Divider {
            anchors.verticalCenter: parent.verticalCenter
            visible: root.navigation !== Navigation.BottomBar
            height: 24
            vertical: true
        }
        AccountButton {
            anchors.verticalCenter: parent.verticalCenter
            frame: root.frame
            showsName: root.navigation !== Navigation.BottomBar
        }
    }
    Divider {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
    }
}
