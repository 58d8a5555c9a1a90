import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// The button that sends a message again to all chats that it did not reach.
Item {
    id: root

    required property bool isBusy

    readonly property color tone: isBusy ? ChatTokens.accent : ChatTokens.danger

    signal clicked

    implicitHeight: 30

    T.AbstractButton {
        id: button
        objectName: "retry-all"
        anchors { left: parent.left; bottom: parent.bottom }
        implicitWidth: line.width + 20
        implicitHeight: 26
        enabled: !root.isBusy
        text: root.isBusy ? App.text("در حال تلاش مجدد…", "Trying again…") : App.text("تلاش مجدد برای همه", "Try all again")
        onClicked: root.clicked()

        background: Rectangle {
            radius: 13
            color: Theme.alpha(root.tone, 18)

            Behavior on color { ColorAnimation { duration: Theme.duration(220) } }
            Ink {
                anchors.fill: parent
                control: button
                color: root.tone
                radius: 13
            }
        }
        contentItem: Item {
            Row {
                id: line
                anchors.centerIn: parent
                spacing: 6

                ProgressRing {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: root.isBusy
                    width: 12
                    height: 12
                    spinning: visible
                    stroke: 1.6
                    color: root.tone
                }
                AppIcon {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: !root.isBusy
                    icon: "refresh_rounded"
                    size: 14
                    color: root.tone
                }
                Label {
                    text: button.text
                    font: Theme.font(11.5, 700)
                    color: root.tone
                    Accessible.ignored: true
                }
            }
        }
    }
}
