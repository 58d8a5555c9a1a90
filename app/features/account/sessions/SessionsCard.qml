import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account

// The devices on which the user is signed in, with buttons to sign the others out.
Column {
    id: root

    required property SessionsController sessions

    spacing: 12

    Card {
        width: parent.width
        padding: 8

        InTurn {
            width: parent.width
            content: root.sessions.count ? list : root.sessions.loading.isRunning ? null : root.sessions.loading.error ? failed : none
            skeleton: SessionsSkeleton { }
        }
    }
    Button {
        objectName: "endOtherSessions"
        anchors.right: parent.right
        visible: root.sessions.count > 1
        flat: true
        accent: Theme.error
        busy: root.sessions.isEndingOthers
        icon.name: "logout_rounded"
        text: App.text("خروج از بقیه‌ی دستگاه‌ها", "Sign out of other devices")
        onClicked: question.open()
    }

    Component {
        id: list

        Column {
            Repeater {
                model: root.sessions.rows

                SessionLine {
                    required property int index

                    width: parent.width
                    isFirst: index === 0
                    canEnd: !root.sessions.isEnding
                    onEndWanted: root.sessions.end(row.id)
                }
            }
        }
    }
    Component {
        id: failed

        Item {
            implicitHeight: failure.height + 32

            ErrorState {
                id: failure
                anchors.horizontalCenter: parent.horizontalCenter
                y: 16
                text: root.sessions.loading.error
                onRetry: root.sessions.load()
            }
        }
    }
    Component {
        id: none

        Item {
            implicitHeight: nothing.height + 32

            EmptyState {
                id: nothing
                anchors.horizontalCenter: parent.horizontalCenter
                y: 16
                icon: "devices_rounded"
                text: App.text("نشستی پیدا نشد", "No sessions found")
                action: App.text("تلاش مجدد", "Try again")
                actionIcon: "refresh"
                onTriggered: root.sessions.load()
            }
        }
    }
    OnDemand {
        id: question

        ConfirmDialog {
            icon: "devices_rounded"
            title: App.text("از بقیه‌ی دستگاه‌ها خارج بشی؟", "Sign out of other devices?")
            message: App.text("همه‌ی دستگاه‌ها به‌جز همین یکی از حسابت خارج می‌شن.", "Every device except this one will be signed out of your account.")
            confirmText: App.text("بله، خارج کن", "Yes, sign them out")
            cancelText: App.text("نه", "No")
            onAccepted: root.sessions.endOthers()
        }
    }
}
