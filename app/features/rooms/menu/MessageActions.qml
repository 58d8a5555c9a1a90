import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Rooms

// What can be done with a message of a room: its menu, and what that leads to.
Item {
    id: root

    required property RoomController room

    property message subject
    // What was picked, until the menu has gone.
    property string picked
    // Where the keyboard was, if it opened the menu.
    property MessageBubble origin: null
    // Handlers of the rows below would feel what is done in the menu: disable them meanwhile.
    readonly property bool isOpen: menu.made?.visible ?? false
    readonly property var ways: ({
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

    // The user goes on with the next message.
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
            onClosed: root.picked ? root.ways[root.picked]() : root.leave()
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
