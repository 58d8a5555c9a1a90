import QtQuick
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.Autosend

// A drawing in the introduction: post by post, the filters decide what is sent on.
IntroScene {
    id: root

    readonly property color amber: Theme.dark ? "#F59E0B" : "#B45309"
    readonly property var posts: [
        App.text("محصول جدید رسید 🛍️", "New product is here 🛍️"),
        App.text("تبلیغ: کانال دوستمون رو ببینید", "Ad: check out our friend's channel"),
        App.text("یادداشت برای خودم ", "Note to self ") + AutosendTexts.skipSign
    ]

    implicitHeight: column.height
    period: 4800
    opacity: stay

    Column {
        id: column
        width: parent.width
        spacing: 8

        Repeater {
            model: root.posts

            Item {
                id: post

                required property int index
                required property string modelData
                readonly property real start: 0.04 + 0.22 * index
                readonly property real entry: Tour.beat(root.time, start, start + 0.1)

                width: column.width
                height: bubble.height
                opacity: entry
                transform: Translate { y: 10 * (1 - post.entry) }

                TourBubble {
                    id: bubble
                    anchors.left: parent.left
                    maximumWidth: Math.min(250, parent.width - verdict.width - 8)
                    text: post.modelData
                }
                TourPop {
                    id: verdict
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    t: Tour.beat(root.time, post.start + 0.1, post.start + 0.18)

                    TourChip {
                        icon: post.index ? "minusCircle" : "checkCircle"
                        text: post.index ? App.text("ارسال نمی‌شه", "Not sent") : App.text("ارسال می‌شه", "Sent")
                        ink: post.index ? root.amber : Theme.success
                    }
                }
            }
        }
    }
}
