import QtQuick
import Palindorvex.Core
import Palindorvex.Autosend

// One group of a running rule's options. Each change is saved at once, and the user can go on changing options
// meanwhile.
RaisedCard {
    id: root

    required property AutosendOptions options
    property alias title: title.text
    property bool isSaving
    // A short text beside the title; while a change is being saved, a spinner stands in its place.
    property string mark
    default property alias controls: place.data

    Column {
        width: parent.width
        spacing: 12

        Item {
            width: parent.width
            height: 24

            CardTitle {
                id: title
                anchors.verticalCenter: parent.verticalCenter
            }
            ProgressRing {
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                width: 18
                height: 18
                visible: root.isSaving
                spinning: visible
                stroke: 2
                color: Theme.primary
                Accessible.role: Accessible.Indicator
                Accessible.name: App.text("در حال ذخیره", "Saving")
            }
            Chip {
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                visible: text && !root.isSaving
                text: root.mark
                ink: Theme.primary
            }
        }
        Column {
            id: place
            width: parent.width
        }
    }
}
