import QtQuick
import Palindorvex.Core

// Shows one thing after the other in the same place: a skeleton, then the page, then what takes its place. What
// is in sight stays there, disabled, until the next one is whole.
//
//     InTurn {
//         content: news.isLoaded ? page : news.error ? failed : null       // null while nothing is known
//         skeleton: NewsSkeleton { }
//     }
FocusScope {
    id: root

    property Component content
    property Component skeleton
    // The milliseconds in which the next thing fades in over the last one; 0 for a change at once.
    property int fading
    // How far below its place the next thing begins to fade in, as a share of its height.
    property real rise: 0.025

    // The item that is in sight.
    readonly property Item item: shown.item

    property Loader shown: first
    readonly property Loader next: shown === first ? second : first
    readonly property bool isEmpty: !shown.item
    // A release build gets `content ?? skeleton` wrong; see docs/qt.md.
    readonly property Component wanted: content ? content : skeleton
    readonly property bool isSkeletonShown: !!skeleton && shown.sourceComponent === skeleton
    // The first thing comes as soon as it is made, whatever still loads in it: the page that is opening waits for that.
    readonly property bool isDue: (isEmpty ? next.status === Loader.Ready : making.isReady)
                                  && !(isSkeletonShown && SkeletonTime.running)
    // How far the next thing has faded in, from 0 to 1.
    property real arrival: 1

    function prepare() {
        entrance.complete();
        const coming = isEmpty ? content : wanted;
        next.asynchronous = true;
        next.sourceComponent = coming === shown.sourceComponent ? null : coming;
        making.item = next.sourceComponent ? next : null;
    }

    function change() {
        if (!isDue || next.sourceComponent !== wanted)
            return;
        const fades = fading && shown.item && !isSkeletonShown;
        if (!isEmpty && !making.isWhole)
            SkeletonTime.restart();
        // `shown` changes first, or the last thing would be enabled again for a moment.
        shown = next;
        making.item = null;
        fades ? entrance.restart() : next.sourceComponent = null;
    }

    component Place: Loader {
        readonly property bool isShown: root.shown === this

        width: root.width
        height: root.height
        y: isShown ? (1 - root.arrival) * root.rise * root.height : 0
        opacity: isShown ? root.arrival : 1 - root.arrival
        focus: isShown
        enabled: isShown && !making.item
        Shown.keepsLook: true
        // Whoever used the last thing by keyboard goes on in the next one.
        onLoaded: if (item instanceof FocusScope) item.focus = true
    }

    implicitHeight: shown.implicitHeight
    // A button that was busy until this moment is enabled again first. Otherwise it would look disabled while what is
    // in sight waits for the next thing.
    onWantedChanged: Qt.callLater(prepare)
    Component.onCompleted: prepare()
    onIsDueChanged: if (isDue) Qt.callLater(change)

    // As long as nothing stands here, the page around it isn't whole, and nobody sees it yet.
    Skeleton { visible: root.isEmpty }
    // Most content is known before anybody would see its skeleton.
    Timer {
        interval: 100
        running: root.isEmpty && !root.content && !!root.skeleton
        onTriggered: {
            root.shown.asynchronous = false;
            root.shown.sourceComponent = root.skeleton;
        }
    }
    Place { id: first }
    Place { id: second }
    Making { id: making }
    NumberAnimation {
        id: entrance
        target: root
        property: "arrival"
        from: 0
        to: 1
        duration: Theme.duration(root.fading)
        easing.type: Easing.OutQuad
        onFinished: root.next.sourceComponent = null
    }
}
