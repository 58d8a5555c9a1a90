import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.AutoReply

// The bubble of a reply. With `isVivid` it has the colours of an answer; without, it is quieter, for a list.
Item {
    id: root

    property alias text: label.text
    property alias font: label.font
    property alias maximumLines: label.maximumLineCount
    property bool isVivid
    property real maximumWidth: 300

    implicitWidth: label.width + 28
    implicitHeight: label.height + 18

    BubbleShape {
        anchors.fill: parent
        gradient: root.isVivid ? ReplyColors.answer : [Theme.primaryContainer, Theme.primaryContainer]
    }
    // Measures the whole text: a Label that cuts its text only knows the width of what is left.
    Label {
        id: whole
        visible: false
        text: label.text
        font: label.font
    }
    Label {
        id: label
        anchors.centerIn: parent
        width: Math.min(Math.ceil(whole.implicitWidth), root.maximumWidth - 28)
        isWritten: true
        font: Theme.font(13)
        color: root.isVivid ? "white" : Theme.onPrimaryContainer
        wrapMode: Text.Wrap
        maximumLineCount: 2
        elide: Text.ElideRight
    }
}
