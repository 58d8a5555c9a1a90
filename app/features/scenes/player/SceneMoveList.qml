import QtQuick
import QtQuick.Controls
import QtQuick.Layouts
import Palindorvex.Core
import Palindorvex.Scenes

// The captions of all moves of a scene. A press on one plays that move.
ColumnLayout {
    id: root

    required property SceneController controller

    spacing: 6

    Repeater {
        model: root.controller.captions

        AbstractButton {
            id: move

            required property string modelData
            required property int index
            readonly property bool isCurrent: index === root.controller.index

            objectName: "tg-scene-move-" + index
            Layout.fillWidth: true
            leftPadding: 12
            rightPadding: 12
            topPadding: 10
            bottomPadding: 10
            text: modelData
            onClicked: root.controller.jumpTo(index)

            contentItem: RowLayout {
                spacing: 12

                GradientBox {
                    Layout.alignment: Qt.AlignTop
                    implicitWidth: 26
                    implicitHeight: 26
                    radius: 13
                    from: move.isCurrent ? Theme.brand : Theme.surfaceContainerHighest
                    to: move.isCurrent ? "#339EEB" : Theme.surfaceContainerHighest

                    Behavior on from {
                        ColorAnimation {
                            duration: Theme.duration(250)
                        }
                    }
                    Behavior on to {
                        ColorAnimation {
                            duration: Theme.duration(250)
                        }
                    }
                    Label {
                        anchors.centerIn: parent
                        text: move.index + 1
                        font: Theme.font(12.5, 800)
                        color: move.isCurrent ? "white" : Theme.onSurfaceVariant
                    }
                }
                Label {
                    Layout.fillWidth: true
                    text: move.text
                    font: Theme.font(14, move.isCurrent ? 700 : 500)
                    color: move.isCurrent ? Theme.onSurface : Theme.onSurfaceVariant
                    lineHeight: 1.15
                    wrapMode: Text.Wrap
                }
            }
            background: Rectangle {
                radius: 14
                color: Theme.alpha(Theme.primaryContainer, move.isCurrent ? 140 : 0)

                Behavior on color {
                    ColorAnimation {
                        duration: Theme.duration(200)
                    }
                }
                Ink {
                    anchors.fill: parent
                    control: move
                    color: Theme.primary
                    radius: 14
                }
            }
        }
    }
}
