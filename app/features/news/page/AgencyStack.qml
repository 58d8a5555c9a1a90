import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// The pictures of a few agencies, overlapping, and the number of those that aren't shown.
Item {
    id: root

    required property list<newsFace> agencies
    // The number of agencies that aren't shown, such as "+۱۳".
    property string more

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
            color: Theme.surfaceContainerHighest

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
