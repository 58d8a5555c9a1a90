import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Support

// The card in which the user writes, changes and deletes their review of this program.
Column {
    id: root

    readonly property AppReviewController controller: App.watch(root, "appReviewProvider")
    readonly property loadState loading: controller.loading
    readonly property bool isUnsaved: Boolean(content.item?.isUnsaved)

    spacing: 12
    Component.onCompleted: controller.open()

    Row {
        anchors.left: parent.left
        spacing: 8

        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            icon: "star"
            size: 20
            color: Theme.primary
        }
        Label {
            anchors.verticalCenter: parent.verticalCenter
            text: App.text("نظر شما", "Your review")
            font: Theme.font(16, 800)
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
    }
    Card {
        width: parent.width
        padding: width >= 560 ? 24 : 16

        Loader {
            id: content
            width: parent.width
            sourceComponent: root.loading.isLoaded ? form
                           : root.loading.error && !root.loading.isRunning ? failed : skeleton
        }
    }

    Component {
        id: form

        AppReviewForm {
            controller: root.controller
        }
    }
    Component {
        id: failed

        Item {
            implicitHeight: note.height + 16

            ErrorState {
                id: note
                anchors.horizontalCenter: parent.horizontalCenter
                y: 8
                title: App.text("نظرت دریافت نشد", "Couldn't load your review")
                text: root.loading.error
                onRetry: root.controller.open()
            }
        }
    }
    Component {
        id: skeleton

        LoadingSkeleton {
            implicitHeight: shapes.height

            Column {
                id: shapes
                width: parent.width
                spacing: 16

                SkeletonBox { width: parent.width; height: 44; radius: 12 }
                SkeletonBox { width: parent.width; height: 96; radius: 12 }
                SkeletonBox { anchors.left: parent.left; width: 200; height: 28 }
                SkeletonBox { width: parent.width; height: 44; radius: 12 }
            }
        }
    }
}
