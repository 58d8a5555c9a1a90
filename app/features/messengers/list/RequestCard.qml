import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// The card in which users ask the support for a messenger that is missing.
PlatformSurface {
    id: root

    readonly property MessengerRequest request: App.watch(root, "messengerRequestProvider")
    property bool isOpen

    readonly property bool isWide: width >= 760 * Math.min(2, Math.max(1, Theme.textScale))
    readonly property bool isBeside: isWide && isOpen && !request.isSent
    readonly property bool canOpen: !isOpen && !request.isSent

    function close() { request.cancel(); isOpen = false; open.forceActiveFocus(); }

    objectName: "platform-request-card"

    Item {
        readonly property real below: form.active ? 16 + form.height : open.isBelow ? 10 + open.height : 0

        width: parent.width
        height: root.isBeside ? Math.max(words.height, form.height) : words.height + below
        clip: true

        Behavior on height {
            NumberAnimation { duration: Theme.duration(220); easing.type: Easing.InOutCubic }
        }
        AppIcon {
            id: sign
            anchors.left: parent.left
            icon: "add_circle_outline_rounded"
            size: 24
            color: Theme.primary
        }
        Column {
            id: words
            anchors {
                left: sign.right
                leftMargin: 12
                right: parent.right
                rightMargin: root.isBeside ? form.width + 32 : open.isBeside ? open.width + 24 : 0
            }
            spacing: 4

            Label {
                width: parent.width
                text: App.text("پلتفرم دیگه‌ای لازم داری؟", "Need another platform?")
                font: Theme.font(15, 800)
                wrapMode: Text.Wrap
                Accessible.role: Accessible.Heading
            }
            Label {
                width: parent.width
                text: App.text("اسمش و کاری که می‌خوای باهاش انجام بدی رو بنویس تا بررسیش کنیم.", "Tell us which platform you need and how you would use it so we can review your request.")
                font: Theme.font(13)
                color: Theme.onSurfaceVariant
                lineHeight: 1.15
                wrapMode: Text.Wrap
            }
            PlatformSetupFeedback {
                width: parent.width
                visible: root.request.isSent
                isSuccessful: true
                text: App.text("درخواست شما با موفقیت ثبت شد.", "Your request was submitted successfully.")
            }
        }
        Button {
            id: open

            readonly property bool isBelow: visible && !root.isWide
            readonly property bool isBeside: visible && root.isWide

            objectName: "platform-request-open"
            anchors { left: parent.left; leftMargin: isBelow ? 36 : parent.width - width }
            y: isBelow ? words.height + 10 : (words.height - height) / 2
            visible: root.canOpen
            outlined: true
            icon.name: "add_rounded"
            text: App.text("درخواست پلتفرم جدید", "Request a new platform")
            onClicked: root.isOpen = true
        }
        Loader {
            id: form
            anchors.right: parent.right
            y: root.isBeside ? 0 : words.height + 16
            width: root.isBeside ? Math.min(760, 0.6 * parent.width) : Math.min(760, parent.width)
            active: root.isOpen && !root.request.isSent
            sourceComponent: RequestForm {
                request: root.request
                onCanceled: root.close()
            }
        }
    }
    // The card stands last on its page, so the form that opens in it has to be scrolled into sight. Once somebody
    // writes, the text field scrolls by itself.
    IntoSight {
        parent: root
        height: root.height
        visible: root.isOpen && !root.request.wish
    }
}
