import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// The rules of one messenger, or why there can't be any yet.
DetailPage {
    id: root

    required property AutoReplyController replies

    readonly property bool isNarrow: width < 600

    loading: replies.loading
    title: replies.title
    subtitle: replies.subtitle
    messenger: replies.isKnown ? replies.platform : ""
    failure: App.text("پاسخ‌های خودکار باز نشد.", "Auto replies couldn't be loaded.")
    skeleton: RepliesSkeleton { }
    content: ReplyBoard { replies: root.replies }
    onRefresh: replies.refresh()

    actions: Button {
        objectName: "auto-reply-new"
        visible: root.replies.canAdd
        horizontalPadding: root.isNarrow ? 14 : 20
        icon.name: "plus"
        text: root.isNarrow ? App.text("جدید", "New") : App.text("پاسخ جدید", "New auto reply")
        Accessible.name: App.text("پاسخ جدید", "New auto reply")
        onClicked: start.open()
    }

    OnDemand {
        id: start
        NewReplySheet { replies: root.replies }
    }
}
