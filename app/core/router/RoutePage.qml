import QtQuick
import Palindorvex.Core

// One page with its transition: `progress` runs from 0, out of sight, to 1, in place. The page comes in once it
// is whole, and until then the page before it stays in sight.
FocusScope {
    id: root

    required property int pageId
    required property url source
    required property var arguments
    required property int transition
    required property bool isOpen
    required property bool isTop
    // The page that the user wants to see: this one, or the one that comes over it or out from under it.
    property RoutePage wanted
    // Whether no page has been in sight before this one. The first page comes without a transition: it would fade in
    // over a blank window.
    property bool isFirst

    property real progress
    // Whether the page has been made, and can be seen from now on.
    property bool isReady
    readonly property bool isSettled: progress === 1
    readonly property bool isCovered: !isTop && !!wanted?.isSettled
    readonly property bool isOver: !isOpen && (isCovered || progress === 0)
    readonly property int direction: LayoutMirroring.enabled ? -1 : 1

    signal gone(int pageId)

    function leave() {
        // The skeletons of the page below have been hidden by this one until now.
        if (progress === 0 && SkeletonTime.running)
            SkeletonTime.restart();
        Router.giveUpMaking(content.item);
        content.active = false;
        gone(pageId);
    }

    focus: isTop
    // Where no control has the keyboard yet, Tab leads to the page's first one.
    Keys.onTabPressed: nextItemInFocusChain().forceActiveFocus(Qt.TabFocusReason)
    Keys.onBacktabPressed: nextItemInFocusChain(false).forceActiveFocus(Qt.BacktabFocusReason)
    // A page that is left takes no input from that moment, but keeps its looks until it is out of sight.
    enabled: isOpen && isTop
    Shown.keepsLook: true
    // Covered pages keep their state and cost nothing.
    visible: !isCovered
    opacity: progress
    scale: transition === PageTransitions.Scale ? 0.97 + 0.03 * progress : 1
    transform: Translate {
        x: root.transition === PageTransitions.Slide ? root.direction * 0.08 * root.width * (1 - root.progress) : 0
        y: root.height * (1 - root.progress) * root.rise
    }
    readonly property real rise: transition === PageTransitions.Fade ? 0.015 : transition === PageTransitions.SlideUp ? 0.04 : 0

    EarlyKeys { }
    Rectangle {
        anchors.fill: parent
        color: Theme.surface
    }
    Loader {
        id: content
        anchors.fill: parent
        focus: true
        active: false
        asynchronous: true

        // A page that opens below another one is made when the other one goes.
        Binding on active {
            when: root.isTop && root.isOpen
            value: true
            restoreMode: Binding.RestoreNone
        }
    }
    Making {
        // A frame around other pages comes together with the first of them.
        readonly property bool isDue: isReady && (content.item?.hasPage ?? true)

        item: content.active ? content : null
        onIsDueChanged: {
            if (!isDue || root.isReady)
                return;
            if (!isWhole)
                SkeletonTime.restart();
            root.isReady = true;
        }
    }
    Loader {
        anchors.centerIn: parent
        width: parent.width
        active: content.status === Loader.Error
        sourceComponent: Item {
            implicitHeight: fallback.height

            AppErrorFallback {
                id: fallback
                anchors.horizontalCenter: parent.horizontalCenter
            }
        }
    }

    Component.onCompleted: content.setSource(source, root.arguments)
    onArgumentsChanged: content.item ? Object.assign(content.item, root.arguments) : content.setSource(source, root.arguments)
    onIsOverChanged: if (isOver) leave()

    SoftAnimation {
        running: root.isTop && root.isOpen && root.isReady
        target: root
        property: "progress"
        to: 1
        duration: root.isFirst || root.transition === PageTransitions.None ? 0 : Theme.duration(260)
    }
    NumberAnimation {
        // The last page stays as it is, and goes with the frame around it.
        running: root.isTop && !root.isOpen && root.wanted !== root && !!root.wanted?.isReady
        target: root
        property: "progress"
        to: 0
        // At least 1 ms, or the page would be removed while it still handles the change that closed it.
        duration: Math.max(1, Theme.duration(180))
        easing.type: Easing.BezierSpline
        easing.bezierCurve: [0.64, 0, 0.78, 0, 1, 1]
    }
}
