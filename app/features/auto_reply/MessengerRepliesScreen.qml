import QtQuick
import Palindorvex.Core
import Palindorvex.AutoReply

// The page with the automatic replies of one messenger. While a rule is made or changed, its form takes the whole
// page.
FocusScope {
    id: root

    required property string platform

    readonly property AutoReplyController replies: App.watch(root, "autoReplyControllerProvider")
    readonly property AutoReplyForm form: replies.form

    // On the form's first step, going back closes the form and shows the rules again.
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
