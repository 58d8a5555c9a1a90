import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose

// What goes with the message: an album, one file, or the ways to add something. The upload of the single
// file shows in the MessageController's state, that of an album in its files.
//
//     AttachmentArea { fileName: files.fileName; fileBytes: files.fileBytes; album: files.album; onFileWanted: files.pickFile() }
Item {
    id: root

    // Empty without a single file.
    property string fileName
    property var fileBytes
    property alias album: files.files

    signal fileWanted
    signal pollWanted
    // All of it.
    signal removed
    // What did not get through.
    signal retried
    signal edited
    signal albumFileRemoved(int index)
    signal albumFileEdited(int index)

    implicitWidth: 360
    implicitHeight: content.height

    AlbumView {
        id: files
    }
    Loader {
        id: content
        width: parent.width
        sourceComponent: files.count ? albumGrid : root.fileName ? fileCard : addRow
    }

    Component {
        id: albumGrid
        Column {
            spacing: 4

            AlbumGrid {
                width: parent.width
                album: files
                onRemoved: index => root.albumFileRemoved(index)
                onEdited: index => root.albumFileEdited(index)
            }
            Row {
                anchors.right: parent.right
                spacing: 4

                Button {
                    objectName: "attachment-retry"
                    visible: files.progress === AlbumView.Failed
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
            name: root.fileName
            bytes: root.fileBytes
            onRemoved: root.removed()
            onRetried: root.retried()
            onEdited: root.edited()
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
