import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// The errors of a bot, each with its chat and time. Opening the sheet marks them as read.
//
//     OnDemand { id: reports; BotReportsSheet { messenger: "bale" } }
//     Button { onClicked: reports.open() }
Sheet {
    id: root

    required property string messenger

    readonly property bool isLoading: reports.loading.isRunning

    objectName: "bot-error-history"
    maximumWidth: 720
    title: App.text("گزارش خطاهای ربات", "Bot error log")
    leftPadding: 16
    rightPadding: 16
    contentSpacing: 12
    onAboutToShow: reports.load()

    BotReports {
        id: reports
        messenger: root.messenger
    }
    header: Item {
        implicitHeight: 64

        AppIcon {
            id: sign
            anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
            icon: "history_rounded"
            size: 22
            color: Theme.primary
        }
        Label {
            anchors {
                left: sign.right
                leftMargin: 12
                right: buttons.left
                rightMargin: 8
                verticalCenter: parent.verticalCenter
            }
            text: root.title
            font: Theme.font(16, 800)
            elide: Text.ElideRight
            Accessible.role: Accessible.Heading
        }
        Row {
            id: buttons
            anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }

            ToolButton {
                objectName: "bot-reports-refresh"
                icon.name: "refresh"
                text: App.text("به‌روزرسانی گزارش‌ها", "Refresh reports")
                busy: root.isLoading
                onClicked: reports.load()
            }
            ToolButton {
                objectName: "bot-reports-close"
                icon.name: "close"
                text: App.text("بستن", "Close")
                onClicked: root.close()
            }
        }
        Divider {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        }
    }

    PanelNote {
        width: parent.width
        text: App.text("این بخش سابقه خطاها را نشان می‌دهد، نه وضعیت فعلی اتصال.",
                       "This is the error history, not the current connection status.")
    }
    PlatformSetupFeedback {
        width: parent.width
        visible: text
        text: root.isLoading ? "" : reports.loading.error
        action: App.text("تلاش مجدد", "Try again")
        onTriggered: reports.load()
    }
    Label {
        width: parent.width
        visible: !reports.count && root.isLoading
        topPadding: 32
        bottomPadding: 32
        text: App.text("در حال دریافت گزارش‌ها…", "Loading reports…")
        color: Theme.onSurfaceVariant
        horizontalAlignment: Text.AlignHCenter
        Accessible.role: Accessible.AlertMessage
    }
    EmptyState {
        objectName: "bot-reports-empty"
        anchors.horizontalCenter: parent.horizontalCenter
        visible: !reports.count && !root.isLoading && !reports.loading.error
        icon: "inbox_outlined"
        title: App.text("خطایی برای ربات ثبت نشده است", "No bot errors recorded")
        text: App.text("وضعیت فعلی اتصال را در صفحه ربات بررسی کنید.",
                       "Check the current connection status on the bot page.")
    }
    Repeater {
        model: reports.rows

        BotReport {
            required property int index

            width: parent?.width ?? 0
            place: index
        }
    }
    Item {
        width: 1
        height: 4
    }
}
