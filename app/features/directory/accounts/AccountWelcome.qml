import QtQuick

// Greets the user once the account is connected. It is MessengerConnected of the module Connecting.
Loader {
    id: root

    required property var platform

    signal addWanted
    signal later

    focus: true
    Component.onCompleted: setSource("qrc:/qt/qml/Palindorvex/Connecting/MessengerConnected.qml",
                                     { platform: platform })

    Connections {
        target: root.item
        ignoreUnknownSignals: true
        function onAddWanted() { root.addWanted() }
        function onLater() { root.later() }
    }
}
