import QtQuick
import Palindorvex.Core

// One or two buttons below a step. They stand side by side where their texts fit, and otherwise one below the
// other, each in full width.
//
//     PlatformSetupActions {
//         width: parent.width
//         Button { outlined: true; text: App.text("مرحله قبل", "Previous step") }
//         Button { text: App.text("بررسی اتصال", "Check connection") }
//     }
Grid {
    id: root

    readonly property bool isWide: visibleChildren.length > 1 && width >= 500 && Theme.textScale <= 1.3

    columns: isWide ? 2 : 1
    spacing: isWide ? 12 : 10
    onChildrenChanged: Array.from(children).forEach(
        button => button.width = Qt.binding(() => isWide ? (width - spacing) / 2 : width))
}
