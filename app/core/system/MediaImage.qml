import QtQuick
import Palindorvex.Core

// A picture from the service. While another address loads, the former picture stays.
Item {
    id: root

    property string address
    property var headers: ({})
    property int fillMode: Image.PreserveAspectFit
    // The size at which the picture is decoded; its own where this is not set.
    property size sourceSize
    // What is shown until the first picture is there. `progress` runs from 0 to 1 meanwhile.
    property Component loadingView
    property Component errorView

    readonly property bool isReady: shown.status === Image.Ready
    readonly property bool hasFailed: incoming.status === Image.Error
    readonly property real progress: incoming.progress

    implicitWidth: shown.implicitWidth
    implicitHeight: shown.implicitHeight

    Image {
        id: shown
        anchors.fill: parent
        visible: !root.hasFailed
        fillMode: root.fillMode
        sourceSize: root.sourceSize
    }
    Image {
        id: incoming
        visible: false
        source: Pictures.media(root.address, root.headers)
        // With the same settings, `shown` finds the picture in memory.
        fillMode: root.fillMode
        sourceSize: root.sourceSize
        asynchronous: true
        onStatusChanged: if (status === Image.Ready || status === Image.Null) shown.source = source
    }
    PictureReload { picture: incoming }
    Loader {
        anchors.fill: parent
        sourceComponent: root.hasFailed ? root.errorView : root.isReady ? null : root.loadingView
    }
}
