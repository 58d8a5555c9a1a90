import QtQuick
import Palindorvex.Core
import Palindorvex.Compose

// What goes with a message, as the form shows it.
Item {
    id: root

    property alias fileName: area.fileName
    property alias fileBytes: area.fileBytes
    property alias album: area.album
    property bool asFile
    property bool applySignature: true
    property bool applyReplacements: true
    // What was asked for, in order.
    property string asked

    Card {
        x: 16
        y: 16
        width: Math.min(600, parent.width - 32)

        Column {
            width: parent.width
            spacing: 8

            ReplyBar {
                width: parent.width
            }
            AttachmentArea {
                id: area
                width: parent.width
                onFileWanted: root.asked += "file "
                onPollWanted: root.asked += "poll "
                onRemoved: root.asked += "remove "
                onRetried: root.asked += "again "
                onEdited: root.asked += "edit "
                onAlbumFileRemoved: index => root.asked += "remove" + index + " "
                onAlbumFileEdited: index => root.asked += "edit" + index + " "
            }
            FileDocToggle {
                width: parent.width
                value: root.asFile
                onPicked: value => root.asFile = value
            }
            MessageExtrasToggles {
                width: parent.width
                showSignature: true
                showReplacements: true
                applySignature: root.applySignature
                applyReplacements: root.applyReplacements
                onSignatureChanged: apply => root.applySignature = apply
                onReplacementsChanged: apply => root.applyReplacements = apply
            }
        }
    }
}
