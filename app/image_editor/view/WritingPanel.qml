import QtQuick
import Palindorvex.ImageEditor

Column {
    id: root

    required property WritingTool writing

    topPadding: 8
    bottomPadding: 8
    spacing: 4

    ColorRow {
        color: root.writing.color
        onPicked: color => root.writing.color = color
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 4

        EditorSlider {
            width: Math.min(root.width - 130, 400)
            label: "اندازه قلم"
            from: 14
            to: 120
            value: root.writing.pixelSize
            onMoved: value => root.writing.pixelSize = value
        }
        EditorButton {
            icon.name: root.writing.alignmentIcon
            text: "چینش متن"
            onClicked: root.writing.nextAlignment()
        }
        EditorButton {
            checked: root.writing.hasPlate
            icon.name: "font_download_rounded"
            text: "پس‌زمینه متن"
            onClicked: root.writing.hasPlate = !root.writing.hasPlate
        }
    }
}
