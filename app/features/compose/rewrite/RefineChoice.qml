import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// One of several wishes. The owner keeps the choice.
Column {
    id: root

    property string title
    required property string value
    // Pairs of a value and its label.
    required property var options

    signal picked(string value)

    spacing: 8

    Label {
        width: parent.width
        text: root.title
        font: Theme.font(13, 700)
    }
    ListView {
        id: chips
        width: parent.width
        height: 34
        orientation: ListView.Horizontal
        boundsBehavior: Flickable.StopAtBounds
        clip: true
        spacing: 6
        model: root.options

        delegate: ChoiceChip {
            required property var modelData

            objectName: "refine-" + modelData[0]
            checkable: false
            checked: root.value === modelData[0]
            text: modelData[1]
            onClicked: root.picked(modelData[0])
        }

        Fade {
            parent: chips
            anchors.left: parent.left
            visible: !chips.atXBeginning
        }
        Fade {
            parent: chips
            anchors.right: parent.right
            visible: !chips.atXEnd
            rotation: 180
        }
    }

    // There is more on that side.
    component Fade: Rectangle {
        LayoutMirroring.enabled: false
        width: 32
        height: parent.height
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: Theme.surfaceContainerHighest }
            GradientStop { position: 1; color: Theme.alpha(Theme.surfaceContainerHighest, 0) }
        }
    }
}
