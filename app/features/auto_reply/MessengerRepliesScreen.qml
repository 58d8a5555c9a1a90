import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// What is answered by itself on one messenger; a rule that is made or changed takes the page.
FocusScope {
    id: root

    required property string platform

    readonly property AutoReplyController replies: App.watch(root, "autoReplyControllerProvider")
    readonly property AutoReplyForm form: replies.form

    // From its first step, the form leads back to the rules.
    BackGuard {
        active: root.form.isOpen && root.form.step === AutoReplyForm.When
        onBackRequested: root.cancel()
    }
    DiscardQuestion {
        id: question
        isNeeded: root.form.isChanged
        onAccepted: root.replies.cancelForm()
    }

    function cancel() {
        if (!replies.isSaving)
            form.isChanged ? question.open() : replies.cancelForm();
    }

    InTurn {
        anchors.fill: parent
        focus: true
        fading: 420
        content: root.form.isOpen ? editor : rules
    }

    Component {
        id: editor

        ReplyEditor {
            replies: root.replies
            onCancelled: root.cancel()
        }
    }
    Component {
        id: rules
        RepliesPage { replies: root.replies }
    }
    FirstVisit {
        page: root
        replies: root.replies
    }
    Component.onCompleted: replies.start(platform)
}
