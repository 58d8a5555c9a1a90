import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.Autosend

// A drawing in the introduction: one post in a channel goes to three others at once.
IntroScene {
    id: root

    implicitHeight: 148
    period: 4200
    opacity: stay

    Column {
        id: origin
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: 146
        spacing: 6

        SceneLogo {
            anchors.horizontalCenter: parent.horizontalCenter
            size: 52
            messenger: AutosendTexts.introSources[0]
            isLit: root.time > 0 && root.time < 0.46
        }
        Label {
            width: parent.width
            text: App.text("کانال من", "My channel")
            font: Theme.font(11, 700)
            horizontalAlignment: Text.AlignHCenter
        }
        TourPop {
            anchors.horizontalCenter: parent.horizontalCenter
            t: Tour.beat(root.time, 0, 0.12)

            TourBubble {
                Label {
                    text: App.text("محصول جدید رسید 🛍️", "New product is here 🛍️")
                    font: Theme.font(11)
                }
            }
        }
    }
    Item {
        anchors { left: origin.right; leftMargin: 8; right: targets.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
        height: 24

        Rectangle {
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width
            height: 2
            radius: 1
            color: Theme.outline
        }
        GradientBox {
            readonly property real way: Tour.beat(root.time, 0.14, 0.46)

            anchors { left: parent.left; leftMargin: way * (parent.width - width); verticalCenter: parent.verticalCenter }
            width: 26
            height: 12
            radius: 6
            visible: way > 0 && way < 1
            from: Theme.brand
            to: "#7287FF"

            SoftShadow {
                anchors.fill: parent
                z: -1
                blur: 10
                offset: 0
                color: Theme.alpha(Theme.brand, 90)
            }
        }
    }
    Column {
        id: targets
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: 8

        Repeater {
            model: AutosendTexts.introTargets

            Row {
                id: target

                required property int index
                required property string modelData
                readonly property real arrival: Tour.beat(root.time, 0.5 + 0.1 * index, 0.58 + 0.1 * index)

                spacing: 6

                SceneLogo {
                    size: 40
                    messenger: target.modelData
                    isLit: target.arrival > 0 && target.arrival < 1
                }
                TourPop {
                    anchors.verticalCenter: parent.verticalCenter
                    t: target.arrival

                    AppIcon {
                        icon: "checkCircle"
                        size: 18
                        color: Theme.success
                    }
                }
            }
        }
    }
}
