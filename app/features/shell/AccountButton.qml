import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Shell

// The user's picture and name at the end of the header. A press opens the account menu.
T.AbstractButton {
    id: root

    required property FrameController frame
    property bool showsName

    objectName: "accountMenu"
    implicitWidth: Math.max(44, implicitContentWidth + 12)
    implicitHeight: 44
    horizontalPadding: 6
    enabled: !frame.isLoading
    text: App.text("حساب کاربری", "Account")
    Accessible.description: frame.account.name
    onClicked: menu.toggle()

    ToolTip.text: text
    ToolTip.delay: 600
    ToolTip.visible: hovered && !down && !menu.isOpen

    contentItem: Item {
        implicitWidth: row.width

        Row {
            id: row
            anchors.centerIn: parent
            spacing: 8

            Avatar {
                anchors.verticalCenter: parent.verticalCenter
                address: root.frame.account.avatar
            }
            ReadingText {
                objectName: "accountName"
                anchors.verticalCenter: parent.verticalCenter
                width: Math.min(implicitWidth, 120)
                visible: root.showsName
                text: root.frame.account.name
                textFormat: Text.PlainText
                font: Theme.font(14, 700)
                color: Theme.onSurface
                elide: Text.ElideRight
            }
            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                visible: root.showsName
                icon: "chevronDown"
                size: 16
                color: Theme.onSurfaceVariant
                rotation: menu.isOpen ? 180 : 0

                Behavior on rotation {
                    NumberAnimation {
                        duration: Theme.duration(250)
                        easing.type: Easing.OutCubic
                    }
                }
            }
        }
    }
    background: Rectangle {
        radius: 12
        color: menu.isOpen ? Theme.primaryContainer : Theme.alpha(Theme.primaryContainer, 0)

        Behavior on color {
            ColorAnimation {
                duration: Theme.duration(150)
            }
        }
        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }

    Dropdown {
        id: menu

        AccountMenu {
            account: root.frame.account
            available: menu.available
            onChosen: action => menu.closeThen(action)
            onSignOutWanted: menu.closeThen(signOut.open)
        }
    }
    OnDemand {
        id: signOut

        SignOutDialog {
            onAccepted: root.frame.signOut()
        }
    }
}
