import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account
import Palindorvex.Support

// The user's details and their picture, and what they think of the program.
FocusScope {
    id: root

    // A link leads to the review.
    property bool openReview

    readonly property ProfileController profile: App.watch(root, "profileControllerProvider")

    BackGuard {
        id: guard
        active: root.profile.isUnsaved
        holdsPage: root.profile.isUnsaved
        onBackRequested: question.open()
        onLeaveRequested: question.open()
    }
    DiscardQuestion {
        id: question
        onAccepted: guard.leave()
    }
    DetailPage {
        id: page
        anchors.fill: parent
        focus: true
        loading: root.profile.loading
        hasContent: root.profile.isKnown
        title: App.text("پروفایل", "Profile")
        onRefresh: root.profile.load()

        skeleton: ProfileSkeleton { }
        content: Column {
            spacing: 24

            ProfileForm {
                width: parent.width
                profile: root.profile
            }
            FocusScope {
                id: review

                // It moves until all above it has its height, and no more once the user is in it.
                readonly property real wantedEnd: root.openReview && !activeFocus && height ? y + height : 0

                width: parent.width
                implicitHeight: childrenRect.height
                onWantedEndChanged: if (wantedEnd) Qt.callLater(page.reveal, review)

                AppReviewCard { width: parent.width }
            }
        }
    }
}
