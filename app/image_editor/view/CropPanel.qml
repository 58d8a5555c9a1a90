import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.ImageEditor

Column {
    id: root

    required property CropFrame frame

    topPadding: 8
    bottomPadding: 8
    spacing: 4

    TileRow {
        Label {
            anchors.verticalCenter: parent.verticalCenter
            rightPadding: 8
            text: "نسبت"
            font: Theme.font(12, 600)
            color: EditorColors.quietInk
        }
        Repeater {
            model: root.frame.ratios

            ToolTile {
                required property string modelData
                required property int index

                implicitWidth: 64
                implicitHeight: 36
                text: App.leftToRight(modelData)
                checked: root.frame.ratio === index
                onClicked: root.frame.ratio = index
            }
        }
    }
    TileRow {
        ToolTile {
            icon.name: "rotate_90_degrees_ccw_rounded"
            text: "چرخش"
            onClicked: root.frame.turn()
        }
        ToolTile {
            icon.name: "flip_rounded"
            text: "قرینه"
            onClicked: root.frame.flip()
        }
        ToolTile {
            icon.name: "restart_alt_rounded"
            text: "بازنشانی"
            onClicked: root.frame.reset()
        }
    }
}
