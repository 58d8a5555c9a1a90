import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Shell

// A destination in the rail or in the bottom bar: its icon over its name.
T.AbstractButton {
    id: root

    property bool selected
    property int maximumLines: 1
    property string featureKey
    readonly property color ink: selected ? Theme.primary : Theme.onSurfaceVariant

    implicitHeight: content.height
    Accessible.role: Accessible.PageTab
    Accessible.selected: selected

    background: Item {
        Ink {
            anchors { fill: parent; margins: 2 }
            control: root
            color: Theme.onSurface
            radius: 14
            hoverAlpha: 0
            pressAlpha: 0
            splashAlpha: 0
            ringDistance: 0
        }
    }
    contentItem: Item {
        Column {
            id: content
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width
            spacing: 3

            Rectangle {
                anchors.horizontalCenter: parent.horizontalCenter
                width: root.selected ? 52 : 36
                height: 30
                radius: 15
                color: Theme.alpha(Theme.primaryContainer, root.selected ? 255 : root.hovered ? 140 : 0)

                Behavior on width {
                    SoftAnimation {
                        overshoots: true
                    }
                }
                Behavior on color {
                    ColorAnimation {
                        duration: Theme.duration(150)
                    }
                }
                NewFeatureDot {
                    anchors.centerIn: parent
                    feature: root.featureKey

                    NavIcon {
                        icon: root.icon.name
                        color: root.ink
                    }
                }
            }
            ReadingText {
                width: parent.width
                text: root.text
                font: Navigation.barFont(root.selected ? 800 : 500)
                color: root.ink
                wrapMode: root.maximumLines > 1 ? Text.Wrap : Text.NoWrap
                maximumLineCount: root.maximumLines
                elide: Text.ElideRight
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }
}
