import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The word "new" beside an entry of the navigation, for as long as the feature of that entry is new.
Rectangle {
    id: root

    property alias feature: mark.identifier

    objectName: "nav-new-" + feature
    visible: mark.isNew
    implicitWidth: visible ? label.implicitWidth + 14 : 0
    implicitHeight: visible ? label.implicitHeight + 2 : 0
    radius: height / 2
    color: Theme.primary

    NewFeature {
        id: mark
    }
    Label {
        id: label
        anchors.centerIn: parent
        text: App.text("جدید", "New")
        font: Theme.font(10.5, 800)
        color: Theme.onPrimary
    }
}
