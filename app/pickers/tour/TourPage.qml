import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers

// One page of a FeatureTour: the drawn scene, and the texts under it. The scene is there only while the page
// is visible.
Column {
    id: root

    required property list<color> colors
    required property TourStep content
    required property bool isCurrent

    property real presence: isCurrent ? 1 : 0

    visible: presence > 0
    opacity: presence
    transform: Translate {
        x: 0.05 * root.width * (1 - root.presence)
    }

    Behavior on presence {
        NumberAnimation {
            duration: Theme.duration(400)
            easing.type: root.isCurrent ? Easing.BezierSpline : Easing.InQuad
            easing.bezierCurve: [0.22, 1, 0.36, 1, 1, 1]
        }
    }

    GradientBox {
        width: parent.width
        // The drawing is smaller in a low window, which also has to show the texts.
        height: Math.max(80, Math.min(210, root.Window.height - 320))
        radius: 20
        from: Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(root.colors[0], 30))
        to: Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(root.colors[root.colors.length - 1], 24))

        Rectangle {
            anchors.fill: parent
            radius: 20
            color: "transparent"
            border.width: 1
            border.color: Theme.outline
        }
        Item {
            id: stage
            anchors { fill: parent; margins: 16 }
            clip: true

            Loader {
                anchors.centerIn: parent
                width: stage.width
                scale: Math.min(1, stage.height / height)
                active: root.visible
                sourceComponent: root.content.art
                Accessible.ignored: true
            }
        }
    }
    Label {
        width: parent.width
        topPadding: 20
        text: root.content.title
        font: Theme.font(22, 900)
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
        Accessible.role: Accessible.Heading
    }
    Label {
        width: parent.width
        topPadding: 8
        text: root.content.body
        color: Theme.onSurfaceVariant
        lineHeight: 1.35
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
}
