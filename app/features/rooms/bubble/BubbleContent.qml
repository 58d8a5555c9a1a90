import QtQuick
import Palindorvex.Rooms

// What a message carries besides its text, by its kind: one file a kind, in contents/.
//
// A content takes the row and tells its implicitWidth and implicitHeight. One that is a picture has
// `readonly property bool isPicture: true`: the time then stands over it.
Item {
    id: root

    required property bubbleRow row
    // What the room's page loads and plays; without it, nothing here can be pressed to any effect.
    property RoomMedia media

    readonly property bool isPicture: view.item?.isPicture ?? false

    // Of the content itself: a Loader tells its height too early where the height follows from the width.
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
