import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// Stands for a file that the service no longer has.
Rectangle {
    id: root

    property string icon: "image_not_supported_rounded"
    property string title: App.text("این فایل دیگر در دسترس نیست", "This file is no longer available")
    // Whether a press may load the file again: the service has refused it, perhaps only for a moment.
    property bool canRetry

    signal retried()

    implicitHeight: Math.max(110, lines.height + 24)
    radius: 14
    color: Theme.alpha(Theme.onSurface, 14)

    Column {
        id: lines
        anchors.centerIn: parent
        width: parent.width - 24

        AppIcon {
            anchors.horizontalCenter: parent.horizontalCenter
            icon: root.icon
            size: 28
            color: Theme.alpha(Theme.onSurface, 80)
        }
        ChatLabel {
            width: parent.width
            topPadding: 8
            look: ChatTokens.caption
            text: root.title
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            Accessible.ignored: true
        }
        ChatLabel {
            width: parent.width
            topPadding: 2
            look: ChatTokens.meta
            text: root.canRetry ? App.text("دریافت نشد؛ تلاش مجدد", "Didn't load. Try again")
                                : App.text("فایل‌ها ۳ روز پس از ارسال حذف می‌شوند", "Files are deleted 3 days after sending")
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            Accessible.ignored: true
        }
    }
    T.AbstractButton {
        id: again
        objectName: "gone-again"
        anchors.fill: parent
        visible: root.canRetry
        Accessible.name: root.title + "، " + App.text("تلاش مجدد", "Try again")
        onClicked: root.retried()

        background: Ink {
            control: again
            color: Theme.primary
            radius: root.radius
        }
    }
}
