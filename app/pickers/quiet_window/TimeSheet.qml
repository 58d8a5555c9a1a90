import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers

// A sheet that asks for a time of day, and gives it as "07:30".
Sheet {
    id: root

    required property string heading
    required property string initial
    required property string confirmName

    // The numbers at which the wheels stand while the sheet is open.
    property string hour
    property string minute

    signal picked(string time)

    maximumWidth: 400
    leftPadding: 20
    rightPadding: 20
    bottomPadding: 20
    onAboutToShow: [hour, minute] = initial.split(":")
    onAccepted: picked(ClockWheels.time(hour, minute))

    Label {
        width: parent.width
        text: root.heading
        font: Theme.font(16, 900)
        horizontalAlignment: Text.AlignHCenter
        Accessible.role: Accessible.Heading
    }
    TimeWheels {
        anchors.horizontalCenter: parent.horizontalCenter
        hour: root.hour
        minute: root.minute
        onHourPicked: hour => root.hour = hour
        onMinutePicked: minute => root.minute = minute
    }
    Button {
        objectName: root.confirmName
        width: parent.width
        text: App.text("تأیید", "Done")
        onClicked: root.accept()
    }
}
