import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History
import Palindorvex.Message

// The page of one message: what was sent, where it arrived, and what can still be done with it.
DetailPage {
    id: root

    required property double messageId
    // The message as the previous page had it, to show until it has loaded.
    property message known

    readonly property MessagePage page: App.watch(root, "messagePageProvider")
    readonly property bool isUnsaved: enabled && page.editing.isChanged
    readonly property bool isWide: width - 2 * side >= 880

    loading: page.loading
    title: App.text("جزئیات پیام", "Message details")
    subtitle: hasContent && !isGone ? page.summary.origin : ""
    keepsSubtitle: true
    subtitleIcon: hasContent && !isGone ? page.summary.originIcon : ""
    failure: App.text("این پیام باز نشد", "Couldn't open this message")
    goneTitle: App.text("این پیام پیدا نشد", "Message not found")
    skeleton: MessageSkeleton { isWide: root.isWide }
    onRefresh: page.load()

    Component.onCompleted: page.start(messageId, known)

    actions: ReportButton {
        visible: root.isContentShown && !root.isGone
        isCompact: !root.isWide
        page: root.page
    }
    content: Item {
        id: sheet

        // The plan comes first for a message that waits for its time. This is decided only once, because a card
        // that moved under a press would be missed.
        property bool startsWithPlan

        Component.onCompleted: startsWithPlan = root.page.message.canCancel

        implicitHeight: sections.y + Math.max(main.height, root.isWide ? aside.height : 0) + (root.isWide ? 0 : 16 + aside.height)

        DeliveryStatusMonitor {
            messages: [root.page.message]
        }
        Column {
            id: above
            width: parent.width

            SummaryCard {
                width: parent.width
                page: root.page
            }
            Unfolding {
                width: parent.width
                topPadding: 16
                isOpen: !!root.page.edited.title

                AfterSendingCard {
                    width: parent.width
                    row: root.page.edited
                    icon: row.hasFailed ? "edit_off_outlined" : "edit_note_rounded"
                    tint: row.hasFailed ? Theme.tertiary : Theme.primary
                    lines: MessageOutcomes.ofEdit(root.page.message)
                    note: row.hasFailed ? App.text("ارسال پیام تغییری نمی‌کنه: هرجا ویرایش انجام نشد، پیام همون‌طور که فرستاده شده می‌مونه.", "Delivery isn't affected: where the edit didn't go through, the message stays as it was sent.") : ""
                }
            }
            Unfolding {
                width: parent.width
                topPadding: 16
                isOpen: !!root.page.removed.title

                AfterSendingCard {
                    width: parent.width
                    row: root.page.removed
                    icon: "delete_sweep_outlined"
                    tint: row.hasFailed ? Theme.error : Theme.onSurfaceVariant
                    lines: MessageOutcomes.ofRemoval(root.page.message)

                    RemoveButton {
                        width: parent.width
                        visible: root.page.message.canRemove
                        page: root.page
                    }
                }
            }
            DeliveryStatusRefresh {
                width: parent.width
                topPadding: 16
                messages: [root.page.message]
            }
        }
        Item {
            id: sections
            y: above.height + 16
            width: parent.width
        }
        Column {
            id: main
            anchors { left: parent.left; top: sections.top }
            width: root.isWide ? parent.width - 416 : parent.width
            spacing: 16

            TextSection {
                width: parent.width
                page: root.page
            }
            SectionCard {
                width: parent.width
                visible: root.page.hasFile
                icon: "paperclip"
                title: App.text("فایل", "File")

                Loader {
                    width: parent.width
                    active: root.page.hasFile
                    sourceComponent: root.page.isExpired ? expired : file
                }
            }
            SectionCard {
                width: parent.width
                visible: root.page.hasAlbum
                icon: "photo_library_outlined"
                title: App.text("آلبوم (%1 مورد)", "Album (%1 items)").arg(App.digits(root.page.albumItems.length))

                Loader {
                    width: parent.width
                    active: root.page.hasAlbum
                    sourceComponent: root.page.isExpired || !root.page.albumItems.length ? expired : album
                }
            }
        }
        Column {
            id: aside
            anchors {
                right: parent.right
                top: root.isWide ? sections.top : main.bottom
                topMargin: root.isWide ? 0 : 16
            }
            width: root.isWide ? 400 : parent.width
            spacing: 16

            Loader {
                width: parent.width
                visible: active
                active: sheet.startsWithPlan
                sourceComponent: plan
            }
            DeliverySection {
                width: parent.width
                page: root.page
            }
            Loader {
                width: parent.width
                visible: active
                active: !!root.page.plan.sendTime && !sheet.startsWithPlan
                sourceComponent: plan
            }
        }
        Component {
            id: plan
            PlanCard { page: root.page }
        }
        Component {
            id: file
            FilePreviewWidget { messages: root.page.messages }
        }
        Component {
            id: album
            AlbumGrid {
                items: root.page.albumItems
                types: root.page.albumTypes
            }
        }
        Component {
            id: expired
            ExpiredFile { }
        }
    }

    BackGuard {
        id: guard
        active: root.isUnsaved
        holdsPage: root.isUnsaved
        onBackRequested: question.open()
        onLeaveRequested: question.open()
    }
    DiscardQuestion {
        id: question
        isNeeded: root.isUnsaved
        onAccepted: guard.leave()
    }
}
