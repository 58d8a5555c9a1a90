import QtQuick
import Palindorvex.Core

// Shows one of two items in the same place. When the other one is to be shown, the first fades away
// below it.
Item {
    id: root

    required property Item first
    required property Item second
    property bool showsSecond

    readonly property Item shown: showsSecond ? second : first

    implicitHeight: shown.implicitHeight

    Behavior on implicitHeight {
        enabled: root.implicitHeight > 0

        NumberAnimation {
            duration: Theme.duration(200)
            easing.type: Easing.OutCubic
        }
    }
    component Layer: Item {
        required property Item item
        readonly property bool isShown: root.shown === item

        width: root.width
        height: item.implicitHeight
        children: [item]
        opacity: isShown ? 1 : 0
        // The shown item is visible before it has faded in, so that it can take the keyboard at once.
        visible: isShown || opacity > 0
        enabled: isShown
        z: isShown ? 1 : 0

        Binding {
            target: item
            property: "width"
            value: root.width
        }
        Behavior on opacity {
            NumberAnimation {
                duration: Theme.duration(200)
            }
        }
    }
    Layer {
        item: root.first
    }
    Layer {
        item: root.second
    }
}
