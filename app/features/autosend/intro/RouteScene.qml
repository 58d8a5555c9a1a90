import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.Autosend

// A drawing in the introduction: the source is on one of several messengers, and the destinations are on many others.
IntroScene {
    id: root

    readonly property var sources: AutosendTexts.introSources
    readonly property var targets: ["bale", "eitaa", "rubika", "instagram", "whatsapp", "splus"]
    // How many sources have had their turn so far, with the part of the present turn behind the decimal point.
    readonly property real way: t * sources.length

    component Caption: Rectangle {
        property alias text: label.text
        property color ink

        anchors.horizontalCenter: parent?.horizontalCenter
        width: label.implicitWidth + 20
        height: label.implicitHeight + 6
        radius: height / 2
        color: Theme.alpha(ink, 30)

        Label {
            id: label
            anchors.centerIn: parent
            font: Theme.font(11, 800)
            color: Theme.readable(parent.ink)
        }
    }

    implicitHeight: column.height
    period: 5000

    Column {
        id: column
        width: parent.width
        spacing: 8

        Caption {
            text: App.text("منبع", "Source")
            ink: Theme.primary
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 8

            Repeater {
                model: root.sources

                SceneLogo {
                    required property int index
                    required property string modelData

                    size: 38
                    messenger: modelData
                    isLit: index === Math.min(Math.floor(root.way), root.sources.length - 1)
                    opacity: isLit ? 1 : 0.45
                    scale: isLit ? 1.08 : 1

                    Behavior on opacity {
                        SoftAnimation { }
                    }
                    Behavior on scale {
                        SoftAnimation { }
                    }
                }
            }
        }
        StreamLine {
            anchors.horizontalCenter: parent.horizontalCenter
            height: 22
            color: Theme.brand
            track: Theme.outline
            progress: root.way % 1
        }
        Caption {
            text: App.text("مقصدها", "Destinations")
            ink: Theme.success
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 8

            Repeater {
                model: root.targets

                SceneLogo {
                    required property int index
                    required property string modelData

                    size: 34
                    messenger: modelData
                    isLit: !root.reduceMotion && index === Math.floor(6 * root.t) % 6
                }
            }
        }
    }
}
