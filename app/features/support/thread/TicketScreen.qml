import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Support

// The page of one ticket, where its messages are read and answered, and the ticket is closed.
FocusScope {
    id: root

    required property real ticketId

    readonly property TicketThread thread: App.watch(root, "ticketThreadProvider")
    readonly property loadState loading: thread.loading
    readonly property bool hasFailed: loading.error && !loading.isRunning
    readonly property real side: Theme.gutter(Window.width) + Math.max(0, (width - 860) / 2)

    focus: true
    Component.onCompleted: thread.open(ticketId)

    Item {
        anchors.fill: parent

        PageHeader {
            id: header
            x: root.side
            y: 20
            width: parent.width - 2 * x
            title: App.text("تیکت #%1", "Ticket #%1").arg(App.digits(root.ticketId))

            StatusMark {
                objectName: "ticketStatus"
                visible: status.label
                status: root.thread.status
            }
            BusyIndicator {
                visible: root.thread.isClosing
                implicitWidth: 40
                implicitHeight: 20
                stroke: 2
                color: Theme.error
            }
            ToolButton {
                id: options
                objectName: "ticketOptions"
                visible: root.loading.isLoaded && !root.thread.isClosed && !root.thread.isClosing
                icon.name: "more"
                text: App.text("گزینه‌ها", "Options")
                onClicked: menu.open()

                OnDemand {
                    id: menu

                    Menu {
                        parent: options
                        y: options.height

                        MenuItem {
                            objectName: "closeTicket"
                            destructive: true
                            icon.name: "lock"
                            text: App.text("بستن تیکت", "Close ticket")
                            onTriggered: closing.open()
                        }
                    }
                }
            }
        }
        InTurn {
            anchors {
                top: header.bottom
                topMargin: 12
                left: parent.left
                right: parent.right
                bottom: parent.bottom
            }
            focus: true
            content: root.loading.isGone && !root.loading.isRunning ? gone
                   : root.loading.isLoaded ? conversation : root.hasFailed ? failed : null
            skeleton: ThreadSkeleton { side: root.side }
        }
    }

    Component {
        id: conversation

        TicketConversation {
            focus: true
            side: root.side
            thread: root.thread
            hasFailed: root.hasFailed
        }
    }
    Component {
        id: gone

        PageNote {
            note: EmptyState {
                icon: "confirmation_number_outlined"
                title: App.text("تیکت پیدا نشد", "Ticket not found")
                text: App.text("این تیکت وجود نداره یا حذف شده.", "This ticket doesn't exist or was deleted.")
                action: App.text("بازگشت", "Back")
                onTriggered: Router.goBack()
            }
        }
    }
    Component {
        id: failed

        PageNote {
            note: ErrorState {
                title: App.text("تیکت باز نشد", "Couldn't open this ticket")
                text: root.loading.error
                onRetry: root.thread.refresh()
            }
        }
    }
    OnDemand {
        id: closing

        ConfirmDialog {
            icon: "lock"
            title: App.text("بستن تیکت #%1", "Close ticket #%1").arg(App.digits(root.ticketId))
            message: App.text("بعد از بستن، دیگه نمی‌شه توی این تیکت پیام فرستاد.\nهر وقت لازم بود، یه تیکت جدید ثبت کن.",
                "After closing, you can't send new messages in this ticket.\nYou can always open a new one.")
            confirmText: App.text("بستن تیکت", "Close ticket")
            cancelText: App.text("انصراف", "Cancel")
            onAccepted: root.thread.close()
        }
    }
    BackGuard {
        id: guard
        active: root.enabled && root.thread.isWritten
        holdsPage: root.thread.isWritten
        onBackRequested: question.open()
        onLeaveRequested: question.open()
    }
    DiscardQuestion {
        id: question
        isNeeded: root.thread.isWritten
        onAccepted: guard.leave()
    }
}
