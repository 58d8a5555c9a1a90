import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Shell

// The menu that the account button opens. It scrolls where the window is too low for it.
Flickable {
    id: root

    required property accountRow account
    required property real available

    // The user has chosen `action`, a function that must run once the menu has closed.
    signal chosen(var action)
    signal signOutWanted

    implicitHeight: Math.min(contentHeight, available)
    contentHeight: column.height + 16
    boundsBehavior: Flickable.StopAtBounds
    clip: contentHeight > height

    Column {
        id: column
        x: 8
        y: 8
        width: parent.width - 16
        spacing: 4

        AccountMenuRow {
            objectName: "openProfile"
            width: parent.width
            implicitHeight: Math.max(68, names.height + 16)
            text: root.account.name
            onClicked: root.chosen(() => Router.goNamed("profile"))

            contentItem: Item {
                Avatar {
                    id: avatar
                    anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                    size: 44
                    address: root.account.avatar
                }
                Column {
                    id: names
                    anchors { left: avatar.right; leftMargin: 12; right: chevron.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
                    spacing: 2

                    Label {
                        width: parent.width
                        text: root.account.name
                        font: Theme.font(15, 800)
                        elide: Text.ElideRight
                    }
                    Label {
                        width: parent.width
                        visible: root.account.phone
                        text: App.leftToRight(root.account.phone)
                        font: Theme.bodySmall
                        color: Theme.onSurfaceVariant
                    }
                }
                AppIcon {
                    id: chevron
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    icon: "chevron_right_rounded"
                    size: 20
                    color: Theme.onSurfaceVariant
                }
            }
        }
        AccountMenuRow {
            objectName: "openSettings"
            width: parent.width
            icon.name: "settings_outlined"
            text: App.text("تنظیمات", "Setting")
            onClicked: root.chosen(() => Router.goNamed("setting"))
        }
        ThemeSwitcher {
            width: parent.width
        }
        Divider {
            width: parent.width
        }
        AccountMenuRow {
            objectName: "signOut"
            width: parent.width
            icon.name: "logout_rounded"
            text: App.text("خروج", "Sign Out")
            ink: Theme.error
            onClicked: root.signOutWanted()
        }
    }
}
