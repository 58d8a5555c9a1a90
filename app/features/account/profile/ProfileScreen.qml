import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account
import Palindorvex.Support

// The user's details and their picture, and what they think of the program.
FocusScope {
    id: root

    // A link leads to the review. Whoever comes back from another page finds this one as it was.
    property bool openReview
    property bool isReviewUnsaved

    readonly property ProfileController profile: App.watch(root, "profileControllerProvider")
    readonly property bool isUnsaved: profile.isUnsaved || isReviewUnsaved

    onEnabledChanged: openReview = false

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

            implicitHeight: column.height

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

                    // Once the page is in place: until then, its content is disabled.
                    IntoSight {
                        visible: root.openReview && cards.enabled
                    }
                }
            }
        }
    }
}
