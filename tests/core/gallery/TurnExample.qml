import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Two books that take turns in one place.
Item {
    id: root

    // The book in sight, "first" or "second"; empty while none is known.
    property string book
    // Whether the second book still loads a part of itself.
    property bool isHalfMade
    property int presses

    InTurn {
        anchors.fill: parent
        content: ({ first, second })[root.book] ?? null
        skeleton: LoadingSkeleton {
            objectName: "skeleton"

            BookSkeleton { width: 400 }
        }
    }
    Component {
        id: first

        Item {
            Button { objectName: "firstBook"; text: "بوف کور"; onClicked: root.presses += 1 }
        }
    }
    Component {
        id: second

        Item {
            Button { objectName: "secondBook"; text: "سووشون"; onClicked: root.presses += 1 }
            BookSkeleton { y: 80; width: 400; visible: root.isHalfMade }
        }
    }
}
