import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Support

// The fields of the review. They begin with what the service has, and then keep what the user writes.
Column {
    id: root

    required property AppReviewController controller

    readonly property appReview review: controller.review
    readonly property bool isPosted: review.id > 0
    readonly property string written: [name.text.trim(), body.text.trim(), rating].join("\n")
    readonly property string stored: [review.name, review.body, review.rating].join("\n")
    // Whether leaving the page would lose something.
    readonly property bool isUnsaved: written !== stored && written !== removed && !controller.isSubmitting
    property int rating
    // The deleted review. It stays in the fields, but doesn't count as unsaved.
    property string removed

    spacing: 16
    Component.onCompleted: {
        name.text = review.name;
        body.text = review.body;
        rating = review.rating;
    }

    Chip {
        objectName: "reviewStatus"
        anchors.left: parent.left
        visible: root.isPosted
        implicitHeight: 28
        color: Theme.alpha(ink, 28)
        ink: root.review.isApproved ? Theme.success : Theme.primary
        icon: root.review.isApproved ? "checkCircle" : "hourglass_empty_rounded"
        text: root.review.isApproved ? App.text("نظرت تأیید شده", "Your review is approved")
                                     : App.text("در انتظار تأیید", "Waiting for approval")
    }
    TextField {
        id: name
        objectName: "reviewName"
        width: parent.width
        icon: "user"
        label: App.text("نام نمایشی", "Display name")
        placeholderText: App.text("نامی که کنار نظرت نمایش داده می‌شه", "The name shown with your review")
        onAccepted: body.forceActiveFocus(Qt.TabFocusReason)
    }
    ScrollingText {
        width: parent.width
        highest: 180

        TextArea {
            id: body
            objectName: "reviewBody"
            label: App.text("نظر شما", "Your review")
            placeholderText: App.text("تجربه‌ت رو بنویس...", "Tell us how it's going...")
        }
    }
    Row {
        anchors.left: parent.left
        spacing: 4

        Label {
            anchors.verticalCenter: parent.verticalCenter
            rightPadding: 4
            leftPadding: 4
            text: App.text("امتیاز:", "Rating:")
            font: Theme.font(14, 600)
        }
        Repeater {
            // The stars fill from the left in both reading directions.
            model: root.LayoutMirroring.enabled ? [5, 4, 3, 2, 1] : [1, 2, 3, 4, 5]

            ToolButton {
                required property int modelData

                readonly property bool isFull: modelData <= root.rating

                objectName: "star:" + modelData
                checkable: false
                icon.name: isFull ? "star_rounded" : "star_outline_rounded"
                icon.width: 28
                icon.height: 28
                icon.color: isFull ? "#FFC107" : Theme.onSurfaceVariant
                text: App.text("%1 از ۵", "%1 of 5").arg(App.digits(modelData))
                Accessible.checkable: true
                Accessible.checked: modelData === root.rating
                onClicked: root.rating = modelData
            }
        }
    }
    Item {
        width: parent.width
        height: submit.height

        Button {
            id: submit
            objectName: "submitReview"
            anchors {
                left: parent.left
                right: remove.visible ? remove.left : parent.right
                rightMargin: remove.visible ? 8 : 0
            }
            busy: root.controller.isSubmitting
            icon.name: root.isPosted ? "edit" : "send"
            text: root.isPosted ? App.text("ویرایش نظر", "Edit review") : App.text("ثبت نظر", "Post review")
            onClicked: root.controller.submit(name.text, body.text, root.rating)
        }
        Button {
            id: remove
            objectName: "removeReview"
            anchors.right: parent.right
            visible: root.isPosted
            enabled: !root.controller.isSubmitting
            outlined: true
            accent: Theme.error
            icon.name: "trash"
            text: App.text("حذف", "Delete")
            onClicked: {
                root.removed = root.written;
                root.controller.remove();
            }
        }
    }
}
