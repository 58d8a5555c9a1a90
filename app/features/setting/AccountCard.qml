import QtQuick
import QtQuick.Controls
import Palindorvex.Account
import Palindorvex.Auth
import Palindorvex.Core

// The signed-in user, with buttons to edit the profile and to sign out.
Card {
    id: root

    required property BaseController account

    readonly property AuthController auth: App.watch(root, "authControllerProvider")
    readonly property Leaving leaving: App.watch(root, "leavingProvider")
    readonly property accountUser user: account.state.user
    readonly property bool isBusy: account.loading.isRunning || auth.isLogoutLoading

    Column {
        width: parent.width
        spacing: 16

        Item {
            width: parent.width
            implicitHeight: Math.max(52, names.height)

            Rectangle {
                id: face
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                width: 52
                height: 52
                radius: 26
                color: Theme.primaryContainer

                AppIcon {
                    anchors.centerIn: parent
                    icon: "person_rounded"
                    size: 26
                    color: Theme.primary
                }
                AvatarImage {
                    anchors.fill: parent
                    visible: address
                    address: root.user.avatar
                }
            }
            Column {
                id: names
                anchors {
                    left: face.right
                    leftMargin: 14
                    right: edit.left
                    rightMargin: 8
                    verticalCenter: parent.verticalCenter
                }
                spacing: 3

                Label {
                    objectName: "settingName"
                    width: parent.width
                    text: [root.user.firstname, root.user.lastname].filter(Boolean).join(" ") || "---"
                    font: Theme.font(16, 800)
                    elide: Text.ElideRight
                }
                Label {
                    width: parent.width
                    visible: text
                    text: root.user.email
                    font: Theme.bodySmall
                    color: Theme.onSurfaceVariant
                    elide: Text.ElideRight
                }
            }
            ToolButton {
                id: edit
                objectName: "editProfile"
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                tonal: true
                icon.name: "edit"
                icon.width: 20
                text: App.text("ویرایش پروفایل", "Edit profile")
                onClicked: Router.goNamed("profile")
            }
        }
        Divider {
            width: parent.width
        }
        Button {
            objectName: "settingSignOut"
            width: parent.width
            outlined: true
            accent: Theme.error
            busy: root.isBusy
            icon.name: "logout_rounded"
            text: App.text("خروج", "Sign Out")
            onClicked: root.leaving.unsentNotice ? signOut.open() : root.auth.logout()
        }
    }
    OnDemand {
        id: signOut

        SignOutDialog {
            onAccepted: root.auth.logout()
        }
    }
}
