import QtQuick
import Palindorvex.ImageEditor

Item {
    id: root

    required property ImageEditing editing

    implicitHeight: 84

    EditorSlider {
        anchors.centerIn: parent
        width: Math.min(root.width - 32, 480)
        label: "محو"
        from: 0
        to: 100
        value: root.editing.blur
        onMoved: value => root.editing.blur = value
        onReleased: root.editing.keep()
    }
}
