import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Platform
import Palindorvex.PlatformKit

// Stands in the place of a messenger's page that can't be opened, and says why and what to do.
//
//     PlatformLoadError {
//         anchors.fill: parent
//         messenger: "splus"
//         message: page.error
//         isRetrying: page.loading.isRunning
//         canSignIn: true                              // a sign-in that has expired can be renewed
//         onRetry: page.load()
//         onSignIn: page.signInAgain()
//     }
Flickable {
    id: root

    required property string messenger
    property string title: Messengers.name(messenger)
    property string message
    property bool isExpired: LoadErrors.isExpired(message)
    property bool canRetry: true
    property bool isRetrying
    property bool canSignIn
    property bool isSigningIn

    readonly property bool offersSignIn: isExpired && canSignIn
    readonly property color accent: isExpired ? PlatformDesign.warning : PlatformDesign.error
    readonly property real gutter: Theme.gutter(Window.width)
    property string refusal

    // Asks for the page again, also once the messenger is unlinked: the page then offers to connect it.
    signal retry
    signal signIn

    contentHeight: Math.max(height, panel.height + 2 * gutter)
    clip: true

    Connections {
        target: Outage
        enabled: root.visible && root.enabled && !root.isRetrying
        function onEnded() { root.retry() }
    }
    MessengerTasks {
        id: tasks
        messenger: root.messenger
        onDone: root.retry()
        onRefused: reason => root.refusal = reason
    }
    Rectangle {
        id: panel
        objectName: "platform-load-error"
        anchors.centerIn: parent
        width: Math.min(440, root.width - 2 * root.gutter)
        height: column.height + 52
        radius: 20
        color: Theme.surfaceContainerHighest
        border.width: 1
        border.color: Theme.outline

        Column {
            id: column
            x: 24
            y: 28
            width: parent.width - 48
            spacing: 8

            IconDisc {
                anchors.horizontalCenter: parent.horizontalCenter
                size: 60
                icon: root.isExpired ? "lock_clock_outlined" : "cloud_off_rounded"
                tint: root.accent
            }
            Label {
                width: parent.width
                topPadding: 8
                text: root.isExpired ? App.text("نیاز به ورود دوباره", "Sign in again")
                                     : App.text("صفحه باز نشد", "Couldn't open this page")
                font: Theme.font(16, 800)
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
                Accessible.role: Accessible.Heading
            }
            Label {
                width: parent.width
                bottomPadding: 16
                text: root.message
                font: Theme.font(13)
                color: Theme.onSurfaceVariant
                lineHeight: 1.15
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
                Accessible.role: Accessible.AlertMessage
            }
            PlatformSetupFeedback {
                width: parent.width
                visible: text
                text: root.refusal
            }
            Button {
                objectName: "platform-load-reconnect"
                width: parent.width
                visible: root.offersSignIn
                busy: root.isSigningIn
                icon.name: "login_rounded"
                text: App.text("ورود دوباره", "Sign in again")
                onClicked: root.signIn()
            }
            Button {
                objectName: "platform-load-retry"
                width: parent.width
                visible: root.canRetry
                outlined: root.offersSignIn
                busy: root.isRetrying
                icon.name: "refresh"
                text: App.text("تلاش مجدد", "Try again")
                onClicked: root.retry()
            }
            Button {
                objectName: "platform-load-unlink"
                width: parent.width
                flat: true
                accent: PlatformDesign.error
                busy: tasks.isRunning
                enabled: !root.isRetrying && !root.isSigningIn
                icon.name: "link_off_rounded"
                text: App.text("قطع اتصال ", "Unlink ") + root.title
                onClicked: question.open()
            }
        }
    }
    OnDemand {
        id: question

        PlatformUnlinkDialog {
            title: App.text("قطع اتصال ", "Unlink ") + root.title
            onAccepted: {
                root.refusal = "";
                tasks.unlink();
            }
        }
    }
}
