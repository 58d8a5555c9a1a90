import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose

// The files that go with a message. While there are none, the buttons that add a file or a poll.
//
//     AttachmentArea { files: attachments.files; onFileWanted: attachments.pickFile() }
Item {
    id: root

    property alias files: shown.files

    signal fileWanted
    signal pollWanted
    // The user removes all files.
    signal removed
    // The user has the failed uploads tried again.
    signal retried
    signal fileRemoved(int index)
    signal fileEdited(int index)

    implicitWidth: 360
    implicitHeight: content.height

    AlbumView {
        id: shown
    }
    Loader {
        id: content
        width: parent.width
        sourceComponent: [addRow, fileCard, albumGrid][Math.min(shown.count, 2)]
    }

    Component {
        id: albumGrid
        Column {
            spacing: 4

            AlbumGrid {
                width: parent.width
                album: shown
                onRemoved: index => root.fileRemoved(index)
                onEdited: index => root.fileEdited(index)
            }
            Row {
                anchors.right: parent.right
                spacing: 4

                Button {
                    objectName: "attachment-retry"
                    visible: shown.progress === AlbumView.Failed
                    flat: true
                    icon.name: "refresh"
                    text: App.text("تلاش مجدد", "Try again")
                    onClicked: root.retried()
                }
                Button {
                    objectName: "attachment-remove-all"
                    flat: true
                    accent: Theme.error
                    icon.name: "trash"
                    text: App.text("حذف همه", "Remove all")
                    onClicked: root.removed()
                }
            }
        }
    }
    Component {
        id: fileCard
        FileCard {
            attached: shown.first
            onRemoved: root.removed()
            onRetried: root.retried()
            onEdited: root.fileEdited(0)
        }
    }
    Component {
        id: addRow
        Flow {
            spacing: 8

            Button {
                objectName: "send-add-file"
                outlined: true
                icon.name: "paperclip"
                text: App.text("افزودن فایل", "Add file")
                onClicked: root.fileWanted()
            }
            Button {
                objectName: "send-add-poll"
                flat: true
                icon.name: "poll_outlined"
                text: App.text("نظرسنجی", "Poll")
                onClicked: root.pollWanted()
            }
            Label {
                height: 44
                text: App.text("عکس، ویدیو، صدا یا سند تا ۵۰ مگابایت", "Photo, video, audio or document, up to 50 MB")
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                verticalAlignment: Text.AlignVCenter
            }
        }
    }
}
