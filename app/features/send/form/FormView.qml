import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Message
import Palindorvex.Send

// The form in three steps: the message, its recipients, its time. A wide page has the recipients beside the
// rest.
FocusScope {
    id: root

    required property SendController send

    readonly property bool isWide: width >= 1000
    // A low window has no room for the panel below what is scrolled: it stands at the end of that.
    readonly property bool isLow: height < (isWide ? 560 : 440)
    readonly property real side: isWide ? 24 : Theme.gutter(Window.width)
    readonly property real gap: 16

    ComposeForm {
        id: form
        send: root.send
        onRefused: panel.shake()
        onRewriteWanted: rewriting.open()
    }

    PageFrame {
        anchors.fill: parent
        inset: 24

        Item {
            id: heading
            x: root.side
            width: parent.width - 2 * root.side
            height: root.isWide ? header.height + 40 : 0

            FormHeader {
                id: header
                parent: root.isWide ? heading : headingInside
                y: root.isWide ? 20 : 0
                bottomPadding: root.isWide ? 0 : 4
                width: parent.width
                send: root.send
            }
        }
        Flickable {
            id: start
            objectName: "send-steps"
            anchors { left: parent.left; top: heading.bottom; bottom: dock.top; bottomMargin: root.isWide && !root.isLow ? root.gap : 0 }
            width: parent.width - (root.isWide ? end.width : 0)
            clip: true
            contentHeight: steps.height
            ScrollBar.vertical: ScrollBar { }


            Column {
                id: steps
                anchors { left: parent.left; leftMargin: root.side; right: parent.right; rightMargin: root.isWide ? root.gap : root.side }
                topPadding: root.isWide ? 0 : 20
                bottomPadding: root.isWide && !root.isLow ? 0 : 24
                spacing: root.gap

                Slot {
                    id: headingInside
                }
                MessageCard {
                    width: parent.width
                    send: root.send
                    form: form
                    room: start.height - y
                    onReplyWanted: replying.open()
                    onPollWanted: polling.open()
                }
                Slot {
                    id: recipientsBetween
                }
                Column {
                    width: parent.width

                    SendOptions {
                        width: parent.width
                        send: root.send
                        form: form
                    }
                    WhenCard {
                        width: parent.width
                        send: root.send
                        onHeightChanged: {
                            if (!isUnfolding)
                                return;
                            const top = parent.y + y;
                            start.contentY = Math.max(start.contentY, Math.min(top, top + height - start.height));
                            isUnfolding = isMoving;
                        }
                    }
                }
                Slot {
                    id: panelAtEnd
                    visible: root.isLow
                }
            }
        }
        // Fades out a card that goes on below the part in sight, so that it doesn't look cut off.
        Rectangle {
            anchors { left: start.left; right: start.right; rightMargin: root.gap; bottom: start.bottom }
            height: 32
            visible: root.isWide && opacity > 0
            opacity: Math.min(1, (start.contentHeight - start.contentY - start.height) / height)
            gradient: Gradient {
                GradientStop { position: 0; color: Theme.alpha(Theme.surface, 0) }
                GradientStop { position: 1; color: Theme.surface }
            }
        }
        Flickable {
            id: end
            anchors { right: parent.right; top: heading.bottom; bottom: parent.bottom }
            visible: root.isWide
            width: 400 + root.side
            clip: true
            contentHeight: recipients.height + 24 + PageInsets.bottom
            ScrollBar.vertical: ScrollBar { }


            RecipientsPicker {
                id: recipients
                selection: root.send.selection
                parent: root.isWide ? end.contentItem : recipientsBetween
                anchors.left: parent.left
                width: root.isWide ? end.width - root.side : parent.width
                attachmentSize: root.send.attachments.fileSize
                isVideo: form.isFileVideo
                onConnectionWanted: Router.goNamed("platforms")
            }
        }
        Item {
            id: dock
            anchors {
                left: parent.left
                leftMargin: root.isWide ? root.side : 0
                bottom: parent.bottom
                bottomMargin: PageInsets.bottom + (root.isWide && !root.isLow ? 24 : 0)
            }
            width: root.isWide ? start.width - root.side - root.gap : parent.width
            height: root.isLow ? 0 : panel.height

            SendSummaryPanel {
                id: panel
                parent: root.isLow ? panelAtEnd : dock
                width: parent.width
                compact: !root.isWide && !root.isLow
                problemRoom: root.isLow ? Infinity : 0.25 * root.height
                summary: form.summary
                scheduled: root.send.scheduled
                busy: root.send.isBusy
                onSubmitted: form.submit()
                onDeselected: messengers => root.send.deselect(messengers)
                onConnectionWanted: Router.goNamed("instagram")
            }
        }
    }

    OnDemand {
        id: replying

        ReplyPickerSheet { messages: root.send.messages }
    }
    OnDemand {
        id: polling

        PollSheet {
            initial: root.send.poll
            supported: root.send.pollTakers
            unsupported: root.send.pollRefusers
            actionLabel: root.send.poll.isEmpty ? App.text("افزودن نظرسنجی", "Add poll") : App.text("ذخیره", "Save")
            onSubmitted: poll => root.send.poll = poll
        }
    }
    OnDemand {
        id: rewriting

        RefineSheet { editor: root.send.editor }
    }

    // A place in the narrow page for what stands elsewhere in the wide one.
    component Slot: Item {
        width: parent.width
        height: childrenRect.height
        visible: !root.isWide
    }
}
