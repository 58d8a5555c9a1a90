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
    property bool isReviewUnsaved

    readonly property ProfileController profile: App.watch(root, "profileControllerProvider")
    readonly property bool isUnsaved: profile.isUnsaved || isReviewUnsaved

    BackGuard {
        id: guard
        active: root.isUnsaved
        holdsPage: root.isUnsaved
        onBackRequested: question.open()
        onLeaveRequested: question.open()
    }
    DiscardQuestion {
        id: question
        isNeeded: root.isUnsaved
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
        content: FocusScope {
            id: cards

            // The review moves until all above it has its height. Once the user is at work, the page stays.
            readonly property real wantedEnd: root.openReview && !isInUse && review.height ? review.y + review.height : 0
            property bool isInUse

            implicitHeight: column.height
            onActiveFocusChanged: isInUse = true
            onWantedEndChanged: if (wantedEnd) Qt.callLater(page.reveal, review)

            Column {
                id: column
                width: parent.width
                spacing: 28

                ProfileForm {
                    width: parent.width
                    profile: root.profile
                }
                AppReviewCard {
                    id: review
                    width: parent.width
                    onIsUnsavedChanged: root.isReviewUnsaved = isUnsaved
                }
            }
        }
    }
}
