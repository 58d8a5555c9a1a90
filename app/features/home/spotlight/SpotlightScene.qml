import QtQuick
import Palindorvex.Core
import Palindorvex.Home

// A small drawing that shows how the feature works. It moves for a while and then rests at a telling moment; with
// reduced motion, it stands there from the start. Home is open all day, and a drawing that never rests keeps a
// processor busy where there is no graphics card.
LoopBuilder {
    id: root

    property int spotlight

    // The feature that is drawn. It stays the last one while the card folds away.
    property int shown
    readonly property real still: shown === SpotlightController.MultiAutosend ? 0.3 : 0.7
    readonly property real time: running ? t : still
    readonly property var grounds: [[], ["#0D9488", "#4F46E5"], ["#0E7490", "#2563EB"], ["#F58529", "#DD2A7B", "#8134AF"], ["#4F46E5", "#7287FF"]]

    implicitWidth: 116
    implicitHeight: 148
    period: 3600
    rounds: 5 + still
    running: !reduceMotion
    Accessible.ignored: true
    onSpotlightChanged: if (spotlight) shown = spotlight

    Backdrop {
        anchors.fill: parent
        radius: 18
        colors: root.grounds[root.shown]
    }
    Loader {
        anchors.fill: parent
        sourceComponent: [null, replies, news, instagram, routes][root.shown]
    }
    Component {
        id: replies
        AutoReplyScene { t: root.time }
    }
    Component {
        id: news
        NewsScene { t: root.time }
    }
    Component {
        id: instagram
        InstagramScene { t: root.time }
    }
    Component {
        id: routes
        RoutesScene { t: root.time }
    }
}
