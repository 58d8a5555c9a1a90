import QtQuick
import Palindorvex.ImageEditor

Column {
    id: root

    required property ImageEditing editing

    // These stand in the order of the C++ enumeration Tuning.
    readonly property var tunings: [
        { text: "روشنایی", icon: "light_mode_rounded" },
        { text: "کنتراست", icon: "contrast_rounded" },
        { text: "اشباع رنگ", icon: "invert_colors_rounded" },
        { text: "نوردهی", icon: "exposure_rounded" },
        { text: "ته‌رنگ", icon: "palette_rounded" },
        { text: "دمای رنگ", icon: "thermostat_rounded" },
        { text: "وضوح", icon: "details_rounded" },
        { text: "کمرنگی", icon: "gradient_rounded" },
        { text: "درخشندگی", icon: "flare_rounded" }
    ]
    // The index of the tuning that the slider sets.
    property int tuning: 0

    topPadding: 8
    bottomPadding: 8
    spacing: 4

    EditorSlider {
        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(root.width - 32, 480)
        spoken: root.tunings[root.tuning].text
        from: -100
        to: 100
        neutral: 0
        value: root.editing.tunings[root.tuning]
        onMoved: value => root.editing.tune(root.tuning, value)
        onReleased: root.editing.keep()
    }
    TileRow {
        Repeater {
            model: root.tunings

            ToolTile {
                id: tile

                required property var modelData
                required property int index

                icon.name: modelData.icon
                text: modelData.text
                checked: root.tuning === index
                onClicked: root.tuning = index

                // A dot marks a tuning that was changed.
                Rectangle {
                    anchors { top: parent.top; right: parent.right; margins: 8 }
                    width: 6
                    height: 6
                    radius: 3
                    color: EditorColors.accent
                    visible: root.editing.tunings[tile.index] !== 0
                }
            }
        }
    }
}
