import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account
import Palindorvex.Support

// The profile page: the user's details, their picture, and their review of the program.
FocusScope {
    id: root

    // Whether the page opens at the review, as some links ask for. That ends when the user goes on to another
    // page, so that they find this one as they left it.
    property bool openReview
    property bool isReviewUnsaved

    readonly property ProfileController profile: App.watch(root, "profileControllerProvider")
    readonly property bool isUnsaved: profile.isUnsaved || isReviewUnsaved

    onEnabledChanged: openReview = false
    // All details are saved together, and another device may have changed some.
    Component.onCompleted: profile.load()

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

                    // Scrolls to the review once the page is in place, and again when the review has loaded and is
                    // higher. Until the page is in place, its content is disabled.
                    IntoSight {
                        height: parent.height
                        visible: root.openReview && cards.enabled
                    }
                }
            }
        }
    }
}
