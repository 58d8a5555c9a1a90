import QtQuick
import Palindorvex.Core

// Tells when a skeleton stands in place of rows that are awaited. Once people have seen it, it stays for a while,
// even when the rows come at once.
//
//     SkeletonHold { id: hold; isWaiting: !rows.count && loading.isRunning }
//     ListView { opacity: hold.isHolding ? 0 : 1 }
//     Loader { active: hold.hasSkeleton; sourceComponent: skeleton }
QtObject {
    id: root

    required property bool isWaiting
    property bool hasSkeleton: true
    // Whether the rows are there but stay hidden, because their skeleton has only just come into sight.
    readonly property bool isHolding: hasSkeleton && !isWaiting

    readonly property Connections time: Connections {
        target: SkeletonTime
        function onRunningChanged() { root.follow() }
    }

    function follow() {
        const hadSkeleton = hasSkeleton;
        hasSkeleton = isWaiting || hadSkeleton && SkeletonTime.running;
        // The list was filtered: the skeleton has just taken the place of rows.
        if (hasSkeleton && !hadSkeleton)
            SkeletonTime.restart();
    }

    onIsWaitingChanged: follow()
    Component.onCompleted: follow()
}
