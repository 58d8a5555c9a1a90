import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// A location. A press shows it on a map.
T.AbstractButton {
    id: root

    required property bubbleRow row

    readonly property placeRow place: Specials.place(row.message)
    readonly property color tone: "#059669"

    objectName: "place-" + row.id
    implicitWidth: ChatTokens.maxBubbleWidth(Window.width)
    implicitHeight: 76
    padding: 4
    enabled: place.address
    Accessible.name: place.title + "، " + place.details
    onClicked: App.open(place.address) || App.open(place.webAddress)

    contentItem: SpecialCard {
        tone: root.tone
        title: root.place.title
        details: root.place.details
        endMargin: 36

        AppIcon {
            anchors.centerIn: parent
            icon: "location_on_rounded"
            size: 22
            color: root.tone
        }
    }
    AppIcon {
        anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
        visible: root.Shown.enabled
        icon: "chevron_right_rounded"
        size: 20
        color: Theme.alpha(Theme.onSurface, 110)
    }
    Ink {
        anchors { fill: parent; margins: 4 }
        control: root
        color: root.tone
        radius: 14
        ringDistance: -2
    }
}
