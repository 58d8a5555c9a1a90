import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Message

// The file of the message that is open on a page: shown, played or opened.
Rectangle {
    id: root

    required property MessageController messages

    implicitWidth: 360
    implicitHeight: content.height
    radius: 16
    color: Theme.surfaceContainerHigh
    border.color: Theme.outline

    MessageFile {
        id: shown
        messages: root.messages
    }
    Rounded {
        anchors { fill: parent; margins: 1 }
        radius: 15

        Loader {
            id: content
            width: parent.width
            sourceComponent: [absent, picture, picture, film, picture, video, sound, document, note, note][shown.view]
        }
    }
    OnDemand {
        id: photo

        PhotoDialog {
            source: shown.source
            isMoving: shown.view !== MessageFile.Photo
        }
    }

    Component {
        id: absent
        Item {
            implicitHeight: 232

            ProgressRing {
                anchors { centerIn: parent; verticalCenterOffset: -14 }
                width: 44
                height: 44
                visible: shown.isLoading
                spinning: visible && !shown.progress
                value: shown.progress
                color: Theme.primary
                trackColor: Theme.alpha(Theme.primary, 40)
            }
            Label {
                anchors { centerIn: parent; verticalCenterOffset: 28 }
                visible: shown.isLoading
                text: App.digits(Math.round(100 * shown.progress)) + App.text("٪", "%")
                font: Theme.font(12, 700)
                color: Theme.primary
            }
            AppIcon {
                anchors { centerIn: parent; verticalCenterOffset: -24 }
                visible: !shown.isLoading
                icon: "cloud_download_outlined"
                size: 40
                color: Theme.onSurfaceVariant
            }
            Button {
                objectName: "file-download"
                anchors { centerIn: parent; verticalCenterOffset: 24 }
                visible: !shown.isLoading
                enabled: shown.isLoadable
                flat: true
                text: App.text("دانلود", "Download")
                onClicked: shown.load()
            }
        }
    }
    Component {
        id: picture
        T.AbstractButton {
            id: frame

            readonly property bool isSticker: shown.view === MessageFile.Sticker

            objectName: "file-picture"
            implicitHeight: 232
            enabled: !isSticker
            Accessible.name: App.text("تصویر", "Photo")
            onClicked: photo.open()

            MessagePicture {
                anchors.centerIn: parent
                width: frame.isSticker ? 160 : frame.width
                height: frame.isSticker ? 160 : frame.height
                source: shown.source
                isMoving: shown.view !== MessageFile.Photo
                fillMode: isMoving ? Image.PreserveAspectFit : Image.PreserveAspectCrop
                // The picture is sharp enough for the widest page on a fine screen.
                sourceSize: Qt.size(2240, 464)
                brokenIcon: frame.isSticker ? "emoji_emotions_outlined" : "broken_image_outlined"
                onHasFailedChanged: if (hasFailed) shown.takeForFilm()
            }
            HoverHandler {
                enabled: !frame.isSticker
                cursorShape: Qt.PointingHandCursor
            }
        }
    }
    Component {
        id: film
        SilentClip { source: shown.source }
    }
    Component {
        id: video
        VideoClip { source: shown.source }
    }
    Component {
        id: sound
        SoundClip { source: shown.source }
    }
    Component {
        id: document
        Item {
            implicitHeight: 232

            DocumentCard {
                anchors.centerIn: parent
                width: parent.width - 32
                file: shown
            }
        }
    }
    Component {
        id: note
        Item {
            implicitHeight: 232

            AppIcon {
                anchors.centerIn: parent
                visible: shown.view === MessageFile.NoFile
                icon: "info"
                size: 32
                color: Theme.onSurfaceVariant
            }
            Label {
                anchors.centerIn: parent
                visible: shown.view === MessageFile.Unsupported
                text: App.text("نوع فایل پشتیبانی نمی‌شود", "Unsupported file type")
                color: Theme.onSurfaceVariant
            }
        }
    }
}
