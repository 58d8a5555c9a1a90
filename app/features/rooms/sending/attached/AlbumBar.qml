import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose

// The album of the next message: all of its files in one row.
Rectangle {
    id: root

    required property AlbumView album

    signal removed()
    signal retried()
    signal fileRemoved(int index)
    signal fileEdited(int index)

    implicitHeight: files.y + files.height + 8
    radius: 12
    color: Theme.surfaceContainerHighest
    border.width: 1
    border.color: Theme.outline

    AppIcon {
        id: sign
        anchors { left: parent.left; leftMargin: 10; verticalCenter: actions.verticalCenter }
        icon: "photo_library_rounded"
        size: 18
        color: ChatTokens.accent
    }
    Label {
        anchors { left: sign.right; leftMargin: 8; verticalCenter: actions.verticalCenter }
        text: App.text("آلبوم (%1)", "Album (%1)").arg(App.digits(root.album.count))
        font: Theme.font(13, 700)
    }
    Row {
        id: actions
        anchors.right: parent.right

        Label {
            objectName: "album-status"
            height: parent.height
            rightPadding: 4
            leftPadding: 4
            text: root.album.uploading
                ? App.text("در حال بارگذاری %1 فایل…", "Uploading %1…").arg(App.digits(root.album.uploading))
                : root.album.failed ? App.text("%1 خطا", "%1 failed").arg(App.digits(root.album.failed))
                : App.text("آماده ارسال", "Ready to send")
            font: Theme.font(11.5, 600)
            color: Theme.readable([ChatTokens.accent, ChatTokens.success, ChatTokens.danger][root.album.progress])
            verticalAlignment: Text.AlignVCenter
        }
        ComposerButton {
            objectName: "attachment-retry"
            visible: root.album.progress === AlbumView.Failed
            icon.name: "refresh"
            text: App.text("تلاش مجدد", "Try again")
            onClicked: root.retried()
        }
        ComposerButton {
            objectName: "attachment-remove-all"
            icon.name: "close"
            text: App.text("حذف", "Remove")
            onClicked: root.removed()
        }
    }
    ListView {
        id: files
        anchors { left: parent.left; right: parent.right; top: actions.bottom; leftMargin: 8; rightMargin: 8 }
        height: 64
        orientation: ListView.Horizontal
        layoutDirection: Qt.LeftToRight
        spacing: 6
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        model: root.album.tiles

        delegate: AlbumCell {
            width: 64
            height: 64
            showsReady: false
            onRemoved: root.fileRemoved(index)
            onEdited: root.fileEdited(index)
        }
    }
}
