import QtQuick
import Palindorvex.Rooms

// What a message carries besides its text. Each kind has a component of its own in contents/.
//
// Such a component takes the row and sets its implicitWidth and implicitHeight. One that is a picture has
// `readonly property bool isPicture: true`: the message's time then stands over it.
Item {
    id: root

    required property bubbleRow row
    // Loads and plays the files of the room's messages. Without it, the content
    // is shown but doesn't react to presses.
    property RoomMedia media

    readonly property bool isPicture: view.item?.isPicture ?? false

    // The size of the content itself, since the Loader reports its height before
    // the width on which it depends is known.
    implicitWidth: view.item?.implicitWidth ?? 0
    implicitHeight: view.item?.implicitHeight ?? 0
    visible: view.item

    Loader {
        id: view
        width: root.width
        active: root.row.carries
        sourceComponent: ({ photo: photo, video: video, gif: gif, album: album, sticker: sticker, voice: sound, audio: sound,
                            document: file, location: place, contact: contact, poll: poll, files: files })[root.row.carries] ?? unsupported
    }

    Component { id: photo; PhotoContent { row: root.row; media: root.media } }
    Component { id: video; VideoContent { row: root.row; media: root.media } }
    Component { id: gif; GifContent { row: root.row; media: root.media } }
    Component { id: album; AlbumContent { row: root.row; media: root.media } }
    Component { id: sticker; StickerContent { row: root.row; media: root.media } }
    Component { id: sound; VoiceContent { row: root.row; media: root.media } }
    Component { id: file; FileContent { row: root.row; media: root.media } }
    Component { id: place; PlaceContent { row: root.row } }
    Component { id: contact; ContactContent { row: root.row } }
    Component { id: poll; PollContent { row: root.row } }
    Component { id: files; FilesOnTheirWay { row: root.row } }
    Component { id: unsupported; UnsupportedContent { row: root.row } }
}
