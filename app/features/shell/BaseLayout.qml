import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account
import Palindorvex.Shell

// The frame around every signed-in page.
FocusScope {
    id: root

    readonly property FrameController frame: App.watch(root, "frameControllerProvider")
    readonly property PresenceTracker presence: App.watch(root, "presenceTrackerProvider")
    readonly property UpdatePrompts prompts: App.watch(root, "updatePromptsProvider")
    readonly property AppUpdate appUpdate: App.watch(root, "appUpdateProvider")
    readonly property Leaving leaving: App.watch(root, "leavingProvider")
    readonly property int navigation: Navigation.layoutFor(width)
    // Whether the frame has its first page. RoutePage shows the frame only then.
    readonly property bool hasPage: pages.isReady
    readonly property bool hasBottomBar: navigation === Navigation.BottomBar && !Navigation.hidesBottomBar(Router.path) && !Qt.inputMethod.visible

    focus: true

    Component.onCompleted: frame.loadAccount()
    onNavigationChanged: if (navigation !== Navigation.BottomBar) drawer.close()

    Header {
        id: header
        width: parent.width
        frame: root.frame
        navigation: root.navigation
    }
    Loader {
        id: side
        anchors { left: parent.left; top: header.bottom; bottom: parent.bottom }
        width: item?.implicitWidth ?? 0
        sourceComponent: [sidebar, rail, null][root.navigation]
    }
    PageView {
        id: pages
        anchors { left: side.right; right: parent.right; top: header.bottom; bottom: parent.bottom; bottomMargin: root.hasBottomBar ? bar.coveredHeight : 0 }
        focus: true
        clip: true
        pages: Router.framePages
    }
    BottomBar {
        id: bar
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        visible: root.hasBottomBar
        onMoreWanted: drawer.open()
    }
    Binding {
        target: PageInsets
        property: "corner"
        value: header.actionsWidth
    }
    Binding {
        target: PageInsets
        property: "bottom"
        value: root.enabled && root.hasBottomBar ? 30 : 0
    }

    Drawer {
        id: drawer
        objectName: "drawer"
        title: App.text("منو", "Menu")
        edge: root.LayoutMirroring.enabled ? Qt.RightEdge : Qt.LeftEdge
        width: 264
        height: root.height
        interactive: root.navigation === Navigation.BottomBar

        Loader {
            anchors.fill: parent
            active: drawer.visible
            sourceComponent: Sidebar {
                isDrawer: true
                onNavigated: drawer.close()
            }
        }
    }
    Component {
        id: sidebar
        Sidebar { }
    }
    Component {
        id: rail
        NavRail { }
    }

    OnDemand {
        needed: root.prompts.isPromptOpen || root.prompts.isForcedOpen || root.appUpdate.step !== AppUpdate.Closed

        UpdateLayer { }
    }
    OnDemand {
        needed: !!root.frame.failure

        FailedPopup {
            objectName: "accountFailure"
            visible: root.frame.failure
            message: root.frame.failure
            onRetry: root.frame.loadAccount()
            onSignOut: root.leaving.unsentNotice ? signOutDialog.open() : root.frame.signOut()
        }
    }
    OnDemand {
        id: signOutDialog

        SignOutDialog {
            onAccepted: root.frame.signOut()
            onRejected: root.frame.loadAccount()
        }
    }

    Shortcut {
        sequences: ["Back", "Alt+Left"]
        onActivated: root.frame.pressBack()
    }
    TapHandler {
        // The handler belongs to the whole window, since some pages cover this frame.
        parent: root.Window.contentItem
        acceptedButtons: Qt.BackButton
        acceptedDevices: PointerDevice.Mouse | PointerDevice.TouchPad | PointerDevice.Stylus
        onTapped: root.frame.pressBack()
    }
}
