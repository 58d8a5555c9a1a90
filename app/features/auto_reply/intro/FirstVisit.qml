import QtQuick
import Palindorvex.Core
import Palindorvex.AutoReply

// Opens the introduction by itself for a user who has never seen it, but only on the page in front.
OnDemand {
    id: root

    required property Item page
    required property AutoReplyController replies

    readonly property bool isDue: replies.isIntroDue && page.visible && page.enabled

    needed: isDue

    AutoReplyIntro {
        visible: root.isDue
        // The introduction has been seen when the user closes it, but not when it goes because the page is covered or
        // left.
        onAboutToHide: if (root.page.visible && root.page.enabled) root.replies.introDone()
    }
}
