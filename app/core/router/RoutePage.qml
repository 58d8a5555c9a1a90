import QtQuick
import Palindorvex.Core

// One page with its transition: progress runs from 0, away, to 1, in place.
FocusScope {
    id: root

    required property int pageId
    required property url source
    required property var arguments
    required property int transition
    required property bool isOpen
    required property bool isTop

    property real progress: transition === PageTransitions.None ? 1 : 0
    readonly property bool isSettled: progress === 1
    readonly property int direction: LayoutMirroring.enabled ? -1 : 1

    signal gone(int pageId)

    focus: isTop
    // Where no control has the keyboard yet, Tab leads to the page's first one.
    Keys.onTabPressed: nextItemInFocusChain().forceActiveFocus(Qt.TabFocusReason)
    Keys.onBacktabPressed: nextItemInFocusChain(false).forceActiveFocus(Qt.BacktabFocusReason)
    enabled: isOpen && isTop
    opacity: progress
    scale: transition === PageTransitions.Scale ? 0.97 + 0.03 * progress : 1
    transform: Translate {
        x: root.transition === PageTransitions.Slide ? root.direction * 0.08 * root.width * (1 - root.progress) : 0
        y: root.height * (1 - root.progress) * root.rise
    }
    readonly property real rise: transition === PageTransitions.Fade ? 0.015 : transition === PageTransitions.SlideUp ? 0.04 : 0

    Rectangle {
        anchors.fill: parent
        color: Theme.surface
    }
    Loader {
        id: content
        anchors.fill: parent
        focus: true
        active: false

        // A page that opens below another one is made when that one goes.
        Binding on active {
            when: root.isTop
            value: true
            restoreMode: Binding.RestoreNone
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
    onArgumentsChanged: if (content.item) Object.assign(content.item, root.arguments)
    onIsOpenChanged: if (!isOpen) (isTop ? leaving : covered).start()

    NumberAnimation {
        running: root.isTop && root.isOpen
        target: root
        property: "progress"
        to: 1
        duration: Theme.duration(260)
        easing.type: Easing.BezierSpline
        easing.bezierCurve: [0.22, 1, 0.36, 1, 1, 1]
    }
    SequentialAnimation {
        id: leaving
        NumberAnimation {
            target: root
            property: "progress"
            to: 0
            duration: Theme.duration(180)
            easing.type: Easing.BezierSpline
            easing.bezierCurve: [0.64, 0, 0.78, 0, 1, 1]
        }
        ScriptAction {
            script: root.gone(root.pageId)
        }
    }
    // Another page comes in over this one: stay until it is there.
    SequentialAnimation {
        id: covered
        PauseAnimation {
            duration: Theme.duration(260)
        }
        ScriptAction {
            script: root.gone(root.pageId)
        }
    }
}
