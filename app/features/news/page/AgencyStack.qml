import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// A few agencies, one over the other, and how many follow.
Item {
    id: root

    required property list<newsFace> agencies
    // "+۱۳"
    property string more
    property color ground: Theme.surfaceContainerHighest

    readonly property real facesWidth: agencies.length ? 16 * agencies.length + 8 : 0

    implicitWidth: facesWidth + (more ? count.width + 4 : 0)
    implicitHeight: 24

    Repeater {
        model: root.agencies

        Rectangle {
            required property newsFace modelData
            required property int index

            anchors { left: parent?.left; leftMargin: 16 * index }
            width: 24
            height: 24
            radius: 9
            color: root.ground

            AgencyFace {
                anchors.centerIn: parent
                size: 20
                face: parent.modelData
            }
        }
    }
    Label {
        id: count
        anchors { left: parent.left; leftMargin: root.facesWidth + 4; verticalCenter: parent.verticalCenter }
        text: root.more
        font: Theme.font(11, 800)
        color: Theme.onSurfaceVariant
    }
}
