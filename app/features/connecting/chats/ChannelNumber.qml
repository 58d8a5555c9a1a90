import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting
import Palindorvex.Scenes

// The last step for an Eitaa channel: the user writes the number that the gateway has given it.
StepWithPicture {
    id: root

    required property ChatAdding adding

    brand: adding.brand
    moves: adding.numberPlace

    PlatformSurface {
        width: parent.width

        ChatIdentifierField {
            width: parent.width
            adding: root.adding
            inputMethodHints: Qt.ImhDigitsOnly
            label: App.text("شناسه عددی کانال در توومیرل", "Numeric channel ID from Tovmirel")
            placeholderText: App.text("مثلا 123456789", "For example, 123456789")
            onAccepted: root.adding.addChannel()
        }
    }
    ChatAnswers {
        width: parent.width
        adding: root.adding
    }
    Notice {
        width: parent.width
        text: App.text("با زدن «افزودن کانال»، یک پیام کوتاه برای بررسی به کانال فرستاده می شود. معمولا خودکار پاک می شود؛ اگر نشد، خودتان آن را حذف کنید.",
                       "When you tap Add channel, a short check message is sent to the channel. It's usually deleted automatically; if not, delete it yourself.")
    }
    Item {
        width: parent.width
        height: Math.max(texts.height, picture.visible ? picture.height : 0)

        Column {
            id: texts
            anchors.left: parent.left
            width: parent.width - (picture.visible ? picture.width + 12 : 0)
            spacing: 8

            Label {
                width: parent.width
                text: App.text("شناسه کجاست؟", "Where is the ID?")
                font: Theme.font(15, 800)
                Accessible.role: Accessible.Heading
            }
            StepLead {
                width: parent.width
                text: App.text("در پنل توومیرل، بخش «کانال ها»، عدد ستون «شناسه کانال». نام کاربری یا لینک کانال کافی نیست.",
                               "On “کانال ها” in the Tovmirel panel, the number under “شناسه کانال”. A username or link won't do.")
            }
        }
        TelegramScenePlayer {
            id: picture
            anchors.right: parent.right
            width: 120
            visible: !root.phoneWidth
            still: true
            brand: root.adding.brand
            controller: SceneController { moves: root.adding.numberPlace }
        }
    }
}
