import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// A row of a conversation: the heading of a new day, the message's bubble, and below it the chips of the
// messengers. A drag to the side answers the message.
FocusScope {
    id: root

    required property int index
    required property bubbleRow row
    required property RoomController room

    property bool isHighlighted
    // How far the row has unfolded from its former height, from 0 to 1.
    property real arrival: 1
    property real formerHeight
    property bool isCovered
    readonly property real widest: Math.min(ChatTokens.maxBubbleWidth(Window.width), width - 36)
    // How far the row is dragged to the side. The handler's own translation can't be used: when a drag begins, it
    // is still that of the last drag.
    readonly property real pull: swipe.active
        ? Math.max(-74, Math.min(74, swipe.centroid.scenePosition.x - swipe.centroid.scenePressPosition.x)) : 0
    readonly property bool isAnswered: Math.abs(pull) > 52
    // Whether the message is on its way, and no messenger has reported anything about it yet.
    readonly property bool isWaiting: row.isPending && !row.marks.length && !row.banners.length
                                      && [DeliveryStates.Sending, DeliveryStates.Scheduled].includes(row.state)
    readonly property bool isRetried: room.sent.busy.includes("retry:" + row.id)

    signal menuWanted(bubble: MessageBubble)
    signal detailWanted(messenger: string)
    signal quotedPressed(id: real)

    // Lets the row unfold from that height, so that the messages above it glide up.
    function unfold(from: real) {
        formerHeight = from;
        unfolding.restart();
    }

    implicitHeight: Math.round(formerHeight + (column.height - formerHeight) * arrival)
    // The list reuses this row: it is hidden until it has the content of its next message.
    ListView.onPooled: {
        visible = false;
        unfolding.complete();
    }
    ListView.onReused: visible = true
    onIsAnsweredChanged: if (isAnswered) room.composer.answer(row.message)

    Rectangle {
        anchors.fill: parent
        color: Theme.alpha(ChatTokens.accent, root.isHighlighted ? 40 : 0)

        Behavior on color { ColorAnimation { duration: Theme.duration(130) } }
    }
    DragHandler {
        id: swipe
        target: null
        enabled: !root.row.isPending && !root.isCovered
        yAxis.enabled: false
        dragThreshold: 12
    }
    NumberAnimation {
        id: unfolding
        target: root
        property: "arrival"
        from: 0
        to: 1
        duration: Theme.duration(220)
        easing.type: Easing.OutCubic
    }
    Loader {
        anchors.verticalCenter: parent.verticalCenter
        x: root.pull > 0 ? 0 : parent.width - width
        active: root.pull !== 0
        sourceComponent: AppIcon {
            LayoutMirroring.enabled: root.pull > 0
            icon: "reply_rounded"
            size: 18
            color: ChatTokens.accent
            opacity: Math.min(1, Math.abs(root.pull) / 52)
        }
    }
    Column {
        id: column
        width: parent.width
        bottomPadding: root.row.joinsPrevious ? 2 : 6
        opacity: root.formerHeight ? 1 : root.arrival

        Loader {
            width: parent.width
            active: root.row.day
            visible: active
            sourceComponent: DayLabel { text: root.row.day }
        }
        Item {
            width: parent.width
            height: bubble.height
            transform: Translate { x: root.pull }

            MessageBubble {
                id: bubble
                anchors { left: parent.left; leftMargin: 18 }
                width: implicitWidth
                row: root.row
                widest: root.widest
                media: root.room.media
                opacity: root.row.isPending && root.row.state === DeliveryStates.Sending ? 0.85 : 1
                enabled: !root.row.isPending
                onMenuWanted: root.menuWanted(bubble)
                onQuotedPressed: id => root.quotedPressed(id)

                Behavior on opacity { SoftAnimation { } }
            }
        }
        DeliveryMarks {
            x: 18
            width: parent.width - 36
            visible: marks.length > 0
            topPadding: 4
            marks: root.row.marks
            onPressed: messenger => root.detailWanted(messenger)
        }
        Loader {
            x: 18
            width: parent.width - 36
            active: root.isWaiting
            visible: active
            sourceComponent: Item {
                implicitHeight: 26

                SendingPill {
                    anchors { left: parent.left; bottom: parent.bottom }
                    isScheduled: root.row.isScheduled
                }
            }
        }
        Loader {
            x: 18
            width: parent.width - 36
            active: root.row.canRetry || root.isRetried
            visible: active
            sourceComponent: RetryPill {
                isBusy: root.isRetried
                onClicked: root.room.retry(root.row.message)
            }
        }
    }
}
