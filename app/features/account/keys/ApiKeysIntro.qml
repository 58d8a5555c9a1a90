import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Says what keys are for, with the button that opens their documentation.
Item {
    id: root

    required property url documentation

    readonly property bool isWide: width >= 600

    implicitHeight: isWide ? Math.max(words.height, docs.height) : docs.y + docs.height

    Label {
        id: words
        width: root.isWide ? root.width - docs.width - 20 : root.width
        text: App.text("با کلید API، سایت، فروشگاه یا نرم افزار شما می‌تواند مثل خود اپ به چت‌هایتان پیام بفرستد یا زمان‌بندی کند. هر ارسال از همان اعتبار اشتراک شما کم می‌شود.", "With an API key, your site, shop or software can send or schedule messages to your chats just like the app. Every send uses your plan's credits.")
        color: Theme.onSurfaceVariant
        lineHeight: 1.3
        wrapMode: Text.Wrap
        anchors.left: parent.left
    }
    Button {
        id: docs
        objectName: "api-docs"
        anchors { left: parent.left; leftMargin: root.isWide ? root.width - width : 0 }
        y: root.isWide ? 0 : words.height + 16
        outlined: true
        icon.name: "menu_book_rounded"
        text: App.text("مستندات API و اتصال سایت", "API and site connection docs")
        onClicked: App.openWebPage(root.documentation)
    }
}
