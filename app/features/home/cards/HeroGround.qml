import QtQuick
import Palindorvex.Core
import Palindorvex.Home

// The ground of HeroCard, in the colours of the brand or in those of the card's tone.
Item {
    id: root

    property bool isBrand
    property toneColors look

    Rectangle {
        anchors.fill: parent
        visible: !root.isBrand
        radius: 20
        color: root.look.fill
        border.color: root.look.border
    }
    SoftShadow {
        anchors.fill: parent
        visible: root.isBrand
        blur: 24
        offset: 8
        color: "#404F46E5"
    }
    Backdrop {
        anchors.fill: parent
        visible: root.isBrand
        colors: ["#4F46E5", "#6366F1", "#38AFEF"]
        middle: 0.4
        radius: 20
        hasRings: true
    }
}
