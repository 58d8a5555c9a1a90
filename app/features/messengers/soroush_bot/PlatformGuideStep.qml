import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Messengers

// One numbered step of a guide, with its content:
//
//     PlatformGuideStep { width: parent.width; number: 1; title: …; PlatformNumberedSteps { … } }
Item {
    id: root

    property int number
    property string title
    default property alias content: body.data

    implicitHeight: column.height + 14

    StepNumber {
        id: tile
        anchors.left: parent.left
        number: root.number
    }
    Column {
        id: column
        anchors { left: tile.right; leftMargin: 10; right: parent.right }
        spacing: 10

        Label {
            width: parent.width
            topPadding: 2
            text: root.title
            font: Theme.font(13, 700)
            wrapMode: Text.Wrap
        }
        Column {
            id: body
            width: parent.width
            spacing: 10
        }
    }
}
