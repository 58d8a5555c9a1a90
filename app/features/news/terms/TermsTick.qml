import QtQuick
import Palindorvex.Core
import Palindorvex.News

// The check box with which the user accepts the terms. It names their version.
TickRow {
    id: root

    required property NewsLegalController terms

    objectName: "news-legal-checkbox"
    padding: 12
    verticalPadding: 12
    font: Theme.font(14, 600)
    enabled: !terms.isSaving
    value: terms.isTicked
    text: App.text("شرایط کوروان و توضیحات اطلاعات آن را خواندم و می‌پذیرم.", "I have read and accept the Quorvane terms and data information.")
    explanation: terms.version ? App.text("نسخه شرایط: ", "Terms version: ") + App.leftToRight(terms.version) : ""
    onPicked: value => terms.isTicked = value

    background: Rectangle {
        radius: 12
        color: Theme.surfaceContainerHigh

        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }
}
