import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Connecting

// Connects a bot of Telegram, Bale or Rubika, or the gateway to Eitaa's channels ("eitaa"), by a token. It shows
// how to get a token and takes it in the last step; the page that it fills sends the token to the service.
//
//     TokenSetup {
//         messenger: "bale"
//         isBusy: page.isConnecting
//         error: page.error                             // why the last token did not do
//         field: PlatformTokenField { focus: true; enabled: !page.isConnecting; onAccepted: page.connectBot(); … }
//         onTokenGiven: page.connectBot()
//     }
//
// `goBack()` leads one step back, and returns false at the first one. The back button of a MessengerScreen calls
// it.
FocusScope {
    id: root

    required property string messenger
    required property Component field
    property bool isBusy
    property string error

    signal tokenGiven

    function goBack(): bool { return guide.goBack(); }

    // The user may come back to this page while the service still tries the token: show the last step then.
    Component.onCompleted: isBusy && guide.skip()

    TokenGuide {
        id: guide
        messenger: root.messenger
        isBusy: root.isBusy
    }
    SceneFlow {
        id: flow
        anchors.fill: parent
        focus: true
        current: guide.current
        onBack: guide.goBack()

        TokenStep { guide: guide; place: 0; phoneWidth: flow.phoneWidth }
        TokenStep { guide: guide; place: 1; phoneWidth: flow.phoneWidth }
        TokenStep { guide: guide; place: 2; phoneWidth: flow.phoneWidth }
        TokenStep { guide: guide; place: 3; phoneWidth: flow.phoneWidth }
        FlowStep {
            label: App.text("اتصال", "Connect")
            title: App.text("توکن را اینجا بچسبانید", "Paste the token here")
            next: isBusy ? App.text("در حال اتصال ربات…", "Connecting bot…") : App.text("بررسی اتصال",
                "Check connection")
            nextIcon: "link_rounded"
            side: App.text("مرحله قبل", "Previous step")
            sideIcon: "arrow_back_rounded"
            isBusy: root.isBusy
            onFinished: root.tokenGiven()
            onTurnedAside: guide.goBack()

            TokenEntry {
                place: guide.place
                brand: guide.brand
                field: root.field
                error: root.error
                phoneWidth: flow.phoneWidth
            }
        }
    }
}
