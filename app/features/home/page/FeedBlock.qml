import QtQuick
import Palindorvex.Core
import Palindorvex.Home

// A card of the home page, with the gap below it. Its kind decides which view shows it.
Unfolding {
    id: root

    required property homeCard row
    required property DashboardController home
    property bool isDrawn: true

    readonly property var views: ({
        hero: hero,
        notice: notice,
        setup: setup,
        messengers: messengers,
        quota: quota,
        delivery: delivery,
        activity: activity,
        recent: recent,
        upcoming: upcoming,
        autoSend: autoSend,
        support: support
    })

    width: parent?.width ?? 0
    // A card that isn't drawn has an opacity of nearly 0: at 0, a screen reader would take it for hidden.
    opacity: isDrawn ? 1 : 0.0005
    isOpen: true
    bottomPadding: 16

    Loader {
        width: parent.width
        sourceComponent: root.views[root.row.kind]
    }
    Component {
        id: hero
        HeroCard { row: root.row.content }
    }
    Component {
        id: notice
        NoticeCard {
            row: root.row.content
            onDismissed: {
                root.isOpen = false;
                root.home.dismiss(row.dismissKey);
            }
        }
    }
    Component {
        id: setup
        SetupChecklist { row: root.row.content }
    }
    Component {
        id: messengers
        MessengersCard { }
    }
    Component {
        id: quota
        QuotaCard { row: root.row.content }
    }
    Component {
        id: delivery
        DeliveryCard { row: root.row.content }
    }
    Component {
        id: activity
        ActivityCard { }
    }
    Component {
        id: recent
        RecentCard { row: root.row.content }
    }
    Component {
        id: upcoming
        UpcomingCard { row: root.row.content }
    }
    Component {
        id: autoSend
        AutoSendCard { row: root.row.content }
    }
    Component {
        id: support
        SupportCard { row: root.row.content }
    }
}
