import QtQuick
import Palindorvex.ImageEditor

Column {
    id: root

    required property Brush brush

    topPadding: 8
    bottomPadding: 8
    spacing: 4

    TileRow {
        Repeater {
            // These stand in the order of Brush.Mode.
            model: [
                { text: "بزرگ‌نمایی", icon: "zoom_in_rounded" },
                { text: "آزاد", icon: "gesture_rounded" },
                { text: "پیکان", icon: "call_made_rounded" },
                { text: "خط", icon: "horizontal_rule_rounded" },
                { text: "مستطیل", icon: "crop_square_rounded" },
                { text: "دایره", icon: "circle_outlined" },
                { text: "خط‌چین", icon: "assets/icons/dashed-line.svg" },
                { text: "چندضلعی", icon: "pentagon_outlined" },
                { text: "محو", icon: "blur_on_rounded" },
                { text: "پیکسلی", icon: "grid_on_rounded" },
                { text: "پاک‌کن", icon: "assets/icons/eraser.svg" }
            ]

            ToolTile {
                required property var modelData
                required property int index

                icon.name: modelData.icon
                text: modelData.text
                checked: root.brush.mode === index
                onClicked: root.brush.mode = index
            }
        }
    }
    ColorRow {
        enabled: root.brush.hasColor
        color: root.brush.color
        onPicked: color => root.brush.color = color
    }
    Row {
        id: values

        readonly property bool isWide: root.width >= 640
        readonly property real sliderWidth: isWide ? 280 : root.width - 84

        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 8

        Grid {
            columns: values.isWide ? 2 : 1
            columnSpacing: 24

            EditorSlider {
                enabled: root.brush.hasWidth
                width: values.sliderWidth
                label: root.brush.isLine ? "ضخامت خط" : "ضخامت"
                from: 2
                to: 60
                value: root.brush.width
                onMoved: value => root.brush.width = value
            }
            EditorSlider {
                enabled: root.brush.hasColor
                width: values.sliderWidth
                label: "شفافیت"
                from: 10
                to: 100
                value: root.brush.opacity
                onMoved: value => root.brush.opacity = value
            }
        }
        EditorButton {
            enabled: root.brush.canFill
            checked: root.brush.isFilled && enabled
            icon.name: "format_color_fill_rounded"
            text: "توپُر"
            onClicked: root.brush.isFilled = !root.brush.isFilled
        }
    }
}
