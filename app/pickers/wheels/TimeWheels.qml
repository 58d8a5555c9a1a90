import QtQuick
import Palindorvex.Core
import Palindorvex.Pickers

// Two wheels for hour and minute. The owner keeps both as texts such as "07", and gets changed ones by the
// signals.
Row {
    id: root

    required property string hour
    required property string minute

    signal hourPicked(string hour)
    signal minutePicked(string minute)

    // A clock reads from left to right in every language.
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true
    spacing: 6

    Wheel {
        objectName: "hourWheel"
        label: App.text("ساعت", "Hour")
        choice: ClockWheels.choice(root.hour, 24)
        onPicked: number => root.hourPicked(ClockWheels.text(number))
    }
    Text {
        anchors.verticalCenter: parent.verticalCenter
        height: implicitHeight + 22
        text: ":"
        font: Theme.font(24, 900)
        color: Theme.primary
    }
    Wheel {
        objectName: "minuteWheel"
        label: App.text("دقیقه", "Minute")
        choice: ClockWheels.choice(root.minute, 60)
        onPicked: number => root.minutePicked(ClockWheels.text(number))
    }
}
