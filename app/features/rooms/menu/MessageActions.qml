import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Rooms

// The menu of a room's messages, and the sheets that its actions open.
Item {
    id: root

    required property RoomController room

    property message subject
    // The key of the picked action, which is carried out once the menu has closed.
    property string picked
    // The bubble whose menu was opened by keyboard: it gets the focus back. Null when the mouse opened the menu.
    property MessageBubble origin: null
    // Whether the menu is open. The messages must be disabled meanwhile: drags in the menu would reach them, too.
    readonly property bool isOpen: menu.made?.visible ?? false
    readonly property var handlers: ({
        reply: () => {
            room.composer.answer(subject);
            writingWanted();
        },
        copy: () => {
            MessageMenus.copy(subject);
            leave();
        },
        edit: () => editing.open(),
        retry: () => {
            room.retry(subject);
            leave();
        },
        show: () => {
            leave();
            Router.push("/messages/" + subject.id, { message: subject });
        },
        reschedule: () => rescheduling.open(),
        cancel: () => cancelling.open(),
        remove: () => removal.open()
    })

    // The keyboard focus belongs in the composer now, where the user goes on with the next message.
    signal writingWanted

    function show(row: bubbleRow, bubble: MessageBubble) {
        subject = row.message;
        picked = "";
        origin = bubble.visualFocus ? bubble : null;
        menu.make().show(bubble, MessageMenus.actions(subject, room.canRetry(subject)));
    }
    function leave() {
        origin?.row.id === subject.id ? origin.forceActiveFocus(Qt.TabFocusReason) : writingWanted();
    }

    OnDemand {
        id: menu

        BubbleMenu {
            onPicked: key => root.picked = key
            onClosed: root.picked ? root.handlers[root.picked]() : root.leave()
        }
    }
    OnDemand {
        id: editing

        EditMessageSheet {
            subject: root.subject
            onClosed: root.leave()
        }
    }
    OnDemand {
        id: rescheduling

        RescheduleSheet {
            subject: root.subject
            onClosed: root.leave()
        }
    }
    OnDemand {
        id: cancelling

        CancelScheduledSheet {
            subject: root.subject
            onAccepted: root.room.sent.cancelAndTell(subject.id)
            onClosed: root.leave()
        }
    }
    OnDemand {
        id: removal

        RemoveMessageDialog {
            subject: root.subject
            onClosed: root.leave()
        }
    }
}
