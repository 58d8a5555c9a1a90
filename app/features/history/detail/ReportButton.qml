import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// A button that opens a form for writing to the support about the message.
Button {
    id: root

    required property MessagePage page
    property bool isCompact

    objectName: "reportMessage"
    outlined: true
    accent: Theme.error
    edge: Theme.alpha(Theme.error, 60)
    horizontalPadding: isCompact ? 12 : 16
    implicitWidth: isCompact ? 44 : Math.max(64, implicitContentWidth + 2 * horizontalPadding)
    icon.name: "flag_outlined"
    display: isCompact ? AbstractButton.IconOnly : AbstractButton.TextBesideIcon
    text: App.text("گزارش مشکل", "Report a problem")
    ToolTip.text: App.text("گزارش این پیام به پشتیبانی", "Report this message to support")
    ToolTip.visible: hovered
    ToolTip.delay: 500
    onClicked: form.open()

    OnDemand {
        id: form

        FormSheet {
            title: App.text("گزارش این پیام", "Report this message")
            subtitle: App.text("بنویس چه مشکلی پیش اومده تا تیم پشتیبانی بررسیش کنه.", "Tell us what went wrong and our support team will look into it.")
            icon: "flag_outlined"
            maximumWidth: 420
            submitText: App.text("ثبت گزارش", "Send report")
            submitIcon: "send"
            submit: () => root.page.report(words.text)
            onAboutToShow: words.focus = true
            // The text is only removed once it was sent. If the form is closed before, it stays for the next time.
            onAccepted: words.clear()

            Rectangle {
                width: parent.width
                height: preview.height + 20
                radius: 10
                color: Theme.surfaceContainerHigh

                AppIcon {
                    id: sign
                    anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
                    icon: "comment"
                    size: 16
                    color: Theme.onSurfaceVariant
                }
                Label {
                    id: preview
                    anchors {
                        left: sign.right
                        leftMargin: 8
                        right: parent.right
                        rightMargin: 12
                        verticalCenter: parent.verticalCenter
                    }
                    text: Markdown.plain(root.page.message.content) || App.leftToRight("#" + App.digits(root.page.message.id))
                    isWritten: true
                    font: Theme.font(13)
                    color: Theme.onSurfaceVariant
                    wrapMode: Text.Wrap
                    maximumLineCount: 2
                    elide: Text.ElideRight
                }
            }
            TextArea {
                id: words
                objectName: "reportText"
                width: parent.width
                height: 120
                label: App.text("مشکل رو اینجا بنویس…", "Describe the problem…")
            }
        }
    }
}
