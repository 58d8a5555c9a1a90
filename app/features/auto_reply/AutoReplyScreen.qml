import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// The page of all messengers whose messages can be answered automatically, with the state of each.
DetailPage {
    id: root

    readonly property AutoReplyController replies: App.watch(root, "autoReplyControllerProvider")

    loading: replies.loading
    title: App.text("پاسخ خودکار", "Auto reply")
    failure: App.text("پاسخ‌های خودکار باز نشد.", "Auto replies couldn't be loaded.")
    skeleton: MessengersSkeleton { }
    content: MessengerGrid { replies: root.replies }
    onRefresh: replies.refresh()
    // The user comes back from the page of a messenger, where rules may have changed.
    onVisibleChanged: if (visible && loading.isLoaded) replies.refresh()
    Component.onCompleted: replies.start()

    actions: Button {
        objectName: "auto-reply-intro-again"
        flat: true
        icon.name: "help"
        text: App.text("چطور کار می‌کنه؟", "How does it work?")
        onClicked: intro.open()
    }

    FirstVisit {
        id: intro
        page: root
        replies: root.replies
    }
}
