import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Support

// The page for writing to the support staff: a form for a new ticket, all tickets so far, and
// frequently asked questions.
ListPage {
    id: root

    readonly property TicketsPage tickets: App.watch(root, "ticketsPageProvider")
    readonly property NewTicket written: App.watch(root, "newTicketProvider")

    property bool isWriting

    list: tickets.list
    title: App.text("پشتیبانی", "Support")
    subtitle: App.text("پاسخ‌دهی در کمتر از ۲۴ ساعت", "Replies within 24 hours")
    isLive: true
    failure: App.text("تیکت‌ها دریافت نشد", "Couldn't load your tickets")
    skeleton: TicketsSkeleton { }
    emptyState: tickets.hasTickets ? nothingOfThatStatus : nothing
    keepsEnding: true
    ending: FaqSection {
        tickets: root.tickets
    }

    actions: NewTicketButton {
        isOpen: root.isWriting
        onClicked: root.isWriting = !root.isWriting
    }
    delegate: ListRow {
        id: entry

        required property ticketRow row

        TicketCard {
            width: parent.width
            row: entry.row
            // The ticket opens over this page, which keeps what is being written here.
            onClicked: Router.push("/tickets/" + entry.row.id)
        }
    }

    Unfolding {
        width: parent.width
        isOpen: root.isWriting

        NewTicketForm {
            width: parent.width
            ticket: root.written
            onCancelled: root.isWriting = false
        }
    }
    Item {
        width: parent.width
        height: heading.height + 8

        Label {
            id: heading
            anchors { left: parent.left; bottom: parent.bottom }
            text: App.text("تیکت‌های من", "My tickets")
            font: Theme.font(16, 800)
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Label {
            objectName: "ticketCount"
            anchors { right: parent.right; baseline: heading.baseline }
            visible: root.tickets.hasTickets
            text: root.tickets.countLabel
            font: Theme.font(12, 600)
            color: Theme.onSurfaceVariant
        }
    }
    ListView {
        width: parent.width
        height: 34
        // Most users have tickets: while they load, the filters keep their place.
        visible: root.tickets.hasTickets || root.hasSkeleton
        orientation: ListView.Horizontal
        boundsBehavior: Flickable.StopAtBounds
        clip: contentWidth > width
        spacing: 8
        model: root.tickets.hasTickets ? root.tickets.filters : null
        delegate: ChoiceChip {
            required property ticketFilter row

            objectName: "filter:" + row.status
            checkable: false
            checked: root.tickets.status === row.status
            text: row.label
            onClicked: root.tickets.status = row.status
        }
    }

    Connections {
        target: root.written
        function onFinished() { root.isWriting = false }
    }
    BackGuard {
        id: guard
        active: root.enabled && root.written.isWritten
        holdsPage: root.written.isWritten
        onBackRequested: question.open()
        onLeaveRequested: question.open()
    }
    DiscardQuestion {
        id: question
        isNeeded: root.written.isWritten
        onAccepted: guard.leave()
    }
    Component {
        id: nothing

        EmptyState {
            icon: "inbox_rounded"
            title: App.text("هنوز تیکتی نفرستادی", "No tickets yet")
            text: App.text("سؤال یا مشکلی داری؟ یه تیکت بفرست تا پشتیبانی جواب بده.",
                "Have a question or a problem? Send a ticket and support will reply.")
            action: App.text("ثبت تیکت جدید", "New ticket")
            actionIcon: "plus"
            onTriggered: root.isWriting = true
        }
    }
    Component {
        id: nothingOfThatStatus

        EmptyState {
            icon: "inbox_rounded"
            title: App.text("تیکتی با این وضعیت نداری", "No tickets with this status")
        }
    }
}
