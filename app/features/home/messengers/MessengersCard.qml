import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The card with the user's messengers, those that need attention first.
FeedCard {
    id: root

    readonly property MessengersController messengers: App.watch(root, "messengersCardProvider")

    padding: 0

    Column {
        width: root.width

        Item {
            width: parent.width
            height: header.height + 28

            FeedHeader {
                id: header
                anchors { left: parent.left; leftMargin: 20; right: parent.right; rightMargin: 8; top: parent.top; topMargin: 16 }
                icon: "hub_rounded"
                title: App.text("پیام‌رسان‌های من", "Your messengers")
                subtitle: root.messengers.summary
                subtitleTint: root.messengers.hasIssues ? FeedColors.danger : Theme.onSurfaceVariant
                action: root.messengers.isEmpty ? "" : App.text("مدیریت", "Manage")
                onTriggered: Router.goNamed("platforms")
            }
        }
        Loader {
            width: parent.width
            sourceComponent: root.messengers.isEmpty ? nothing : list
        }
    }
    Component {
        id: list
        MessengersList {
            messengers: root.messengers
        }
    }
    Component {
        id: nothing
        NoMessengers { }
    }
}
