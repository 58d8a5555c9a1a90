import QtQuick
import Palindorvex.Core

// The chips that choose which kind of messages a list shows. The owner keeps the choice, "" for all:
//
//     MessageKindFilter { selected: root.kind; onPicked: kind => root.kind = kind }
ListView {
    id: root

    required property string selected

    signal picked(string kind)

    implicitWidth: contentWidth
    implicitHeight: 46
    orientation: ListView.Horizontal
    boundsBehavior: Flickable.StopAtBounds
    // Empty items take the place of margins: a ListView leaves those out when it is moved to its beginning.
    header: Item { width: 12 }
    footer: Item { width: 12 }
    spacing: 6
    model: [
        { kind: "mine", icon: "user", title: App.text("پیام‌های من", "My messages") },
        { kind: "normal", icon: "send", title: App.text("معمولی", "Regular") },
        { kind: "auto", icon: "refresh", title: App.text("خودکار", "Auto") },
        { kind: "scheduled", icon: "calendarClock", title: App.text("زمان‌بندی", "Scheduled") },
        { kind: "news", icon: "newspaper", title: App.text("کوروان", "News alerts") },
        { kind: "", icon: "all_inclusive_rounded", title: App.text("همه", "All") }
    ]
    // Keeps the chosen kind in sight.
    currentIndex: model.findIndex(entry => entry.kind === selected)
    highlightMoveDuration: Theme.duration(250)
    onWidthChanged: if (contentWidth > width) currentIndex ? positionViewAtIndex(currentIndex, ListView.Contain) : positionViewAtBeginning()

    delegate: ChoiceChip {
        required property var modelData

        objectName: "kind-" + (modelData.kind || "all")
        transform: Translate { y: 6 }
        checkable: false
        checked: root.selected === modelData.kind
        icon.name: modelData.icon
        text: modelData.title
        onClicked: root.picked(modelData.kind)
    }
}
