import QtQuick
import Palindorvex.PlatformKit

// Draws the blocks of a guide's step, one below the other: texts, numbered steps, values to copy, tips.
//
//     GuideBlockRenderer { width: parent.width; rows: step.rows }
//
// A SetupFlow makes the rows: `SetupFlow { id: flow; guides: [guide] }` has them in `flow.steps[0].rows`.
Column {
    id: root

    required property var rows

    spacing: 10

    Repeater {
        model: root.rows

        GuideBlock {
            required property guideRow modelData

            width: root.width
            row: modelData
        }
    }
}
