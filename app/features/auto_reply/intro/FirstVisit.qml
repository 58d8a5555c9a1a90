import QtQuick
import Palindorvex.Core
import Palindorvex.AutoReply

// The introduction: it opens by itself for whoever has never seen it, over the page in front alone.
OnDemand {
    id: root

    required property Item page
    required property AutoReplyController replies

    readonly property bool isDue: replies.isIntroDue && page.visible && page.enabled

    needed: isDue

    AutoReplyIntro {
        visible: root.isDue
        // Not when the page is covered or left.
        onAboutToHide: if (root.page.visible && root.page.enabled) root.replies.introDone()
    }
}
