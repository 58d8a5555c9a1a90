import QtQuick
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Message

// The parts of the sending form that belong to the message's files.
Item {
    id: root

    required property MessageController messages
    property alias files: area.files
    property bool asFile
    property bool applySignature: true
    property bool applyReplacements: true
    // What the parts have asked their owner for, in order.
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
                messages: root.messages
            }
            AttachmentArea {
                id: area
                width: parent.width
                onFileWanted: root.asked += "file "
                onPollWanted: root.asked += "poll "
                onRemoved: root.asked += "remove "
                onRetried: root.asked += "again "
                onFileRemoved: index => root.asked += "remove" + index + " "
                onFileEdited: index => root.asked += "edit" + index + " "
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
