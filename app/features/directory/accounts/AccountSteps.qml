import QtQuick
import Palindorvex.Core

// The steps that connect an account. They are AccountSetup of the module Connecting.
Loader {
    id: root

    required property string messenger
    // The account was connected before: the steps begin at its number.
    property bool isSignedOut
    property string reason

    // The same messenger, by a bot.
    readonly property var bots: ({ splus: "soroush", eitaa_account: "eitaa", rubika_plus: "rubika" })

    function goBack(): bool { return item?.goBack() ?? false; }

    focus: true
    Component.onCompleted: setSource("qrc:/qt/qml/Palindorvex/Connecting/AccountSetup.qml", {
        messenger: messenger,
        start: isSignedOut ? 1 : 0,
        reason: isSignedOut ? reason : ""
    })

    Connections {
        target: root.item
        ignoreUnknownSignals: true
        function onBotWanted() { Router.goNamed(root.bots[root.messenger]) }
    }
}
