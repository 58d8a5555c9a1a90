import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Auth

// The sign-in page, which everybody sees first who isn't signed in.
FocusScope {
    id: root

    readonly property AuthForm form: App.watch(root, "authFormProvider")
    readonly property Leaving leaving: App.watch(root, "leavingProvider")
    readonly property real gutter: Theme.gutter(width)

    focus: true

    Shortcut {
        sequences: ["Back", "Alt+Left"]
        onActivated: root.form.refuseBack()
    }

    AuthBackdrop {
        anchors.fill: parent
    }
    Flickable {
        id: page
        anchors.fill: parent
        contentHeight: Math.max(height, content.height + 2 * root.gutter)
        boundsBehavior: Flickable.StopAtBounds
        ScrollBar.vertical: ScrollBar {}

        Column {
            id: content
            anchors.centerIn: parent
            width: Math.min(440, page.width - 2 * root.gutter)
            spacing: 20

            Notice {
                objectName: "losses"
                width: parent.width
                visible: text
                kind: Notice.Warning
                text: root.leaving.losses

                // The notice is half transparent, so it needs a ground that covers the backdrop.
                Rectangle {
                    anchors.fill: parent
                    z: -1
                    radius: parent.radius
                    color: Theme.surfaceContainerHighest
                }
            }
            AuthCard {
                width: parent.width
                form: root.form
                focus: true
            }
            Footer {
                width: parent.width
            }
        }
    }
}
