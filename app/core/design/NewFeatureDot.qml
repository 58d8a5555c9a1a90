import QtQuick
import Palindorvex.Core

// Puts a dot at the upper end corner of its content for as long as the feature is new.
Item {
    id: root

    property alias feature: mark.identifier
    default property alias content: place.data

    implicitWidth: place.childrenRect.width
    implicitHeight: place.childrenRect.height

    NewFeature {
        id: mark
    }
    Item {
        id: place
        anchors.fill: parent
    }
    Rectangle {
        visible: mark.isNew
        anchors { top: parent.top; topMargin: -2; right: parent.right; rightMargin: -3 }
        width: 8
        height: 8
        radius: 4
        color: Theme.primary
        border.width: 1.5
        border.color: Theme.surface
    }
}
