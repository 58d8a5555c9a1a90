import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Messengers

// The directory of all messengers: those that need attention, connected ones, and others that can be connected.
FocusScope {
    id: root

    readonly property DirectoryController directory: App.watch(root, "messengersDirectoryProvider")
    readonly property loadState loading: directory.loading
    readonly property bool isFirstLoad: loading.isRunning && directory.isEmpty
    readonly property bool hasFailed: loading.error && !loading.isRunning
    readonly property real side: Theme.side(Window.width, width)

    Component.onCompleted: directory.load()
    // Another page may have changed a messenger meanwhile.
    onEnabledChanged: if (enabled) directory.load()

    Flickable {
        id: view
        anchors.fill: parent
        contentHeight: column.height
        bottomMargin: PageInsets.bottom
        focus: true

        Column {
            id: column
            x: root.side
            width: parent.width - 2 * x
            topPadding: 20
            bottomPadding: 32
            spacing: 20

            PageHeader {
                width: parent.width
                hasBack: false
                title: App.text("شبکه‌های اجتماعی", "Social networks")
                subtitle: root.directory.summary || App.text("حساب‌ها و ربات‌هات رو وصل کن و حواست بهشون باشه.", "Connect your accounts and bots and keep an eye on them.")

                Button {
                    objectName: "platform-refresh"
                    implicitWidth: 48
                    horizontalPadding: 0
                    outlined: true
                    accent: Theme.onSurface
                    edge: Theme.outline
                    display: AbstractButton.IconOnly
                    icon.name: "refresh"
                    busy: root.loading.isRunning && !root.isFirstLoad
                    enabled: !root.loading.isRunning
                    text: busy ? App.text("در حال به‌روزرسانی فهرست", "Refreshing the list") : App.text("به‌روزرسانی فهرست", "Refresh list")
                    ToolTip.text: text
                    ToolTip.visible: hovered && !down
                    ToolTip.delay: 500
                    onClicked: root.directory.load()
                }
            }
            DirectoryError {
                width: parent.width
                visible: root.hasFailed
                hasList: !root.directory.isEmpty
                onRetry: root.directory.load()
            }
            InTurn {
                id: messengers
                width: parent.width
                visible: !root.directory.isEmpty || !root.hasFailed
                content: root.directory.isEmpty ? null : sections
                skeleton: DirectorySkeleton { }
            }
            RequestCard {
                width: parent.width
                // The card stays while a failed list is loaded again, because somebody may be writing in it.
                visible: !root.directory.isEmpty && !messengers.isSkeletonShown || root.hasFailed || isOpen
            }
        }
        ScrollBar.vertical: ScrollBar { }
        PullToRefresh {
            view: view
            busy: root.loading.isRunning
            onRefresh: root.directory.load()
        }
    }
    Component {
        id: sections
        DirectorySections { directory: root.directory }
    }
}
