import QtQuick
import Palindorvex.Core

// One of two items in the same place; the other fades away under it.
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
        // At once: it takes the keyboard.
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
