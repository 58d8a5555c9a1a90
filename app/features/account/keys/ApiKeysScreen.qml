import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account

// The keys with which the user's own site or program sends through the service.
FocusScope {
    id: root

    property bool isFromSettings

    readonly property ApiKeysController keys: App.watch(root, "apiKeysControllerProvider")
    readonly property bool isMaking: keys.busy.includes("create") || keys.secret

    Component.onCompleted: {
        keys.load();
        site.markSeen();
    }

    NewFeature {
        id: site
        identifier: "api_site_connection"
    }
    // The service tells a key's secret once: nobody leaves before it is here and kept.
    BackGuard {
        active: root.isMaking
        holdsPage: root.isMaking
    }
    DetailPage {
        anchors.fill: parent
        focus: true
        loading: root.keys.loading
        title: App.text("API و اتصال سایت", "API & site connection")
        hasBack: root.isFromSettings
        failure: App.text("کلیدها دریافت نشدند.", "Could not load your keys.")
        onRefresh: root.keys.load()

        intro: ApiKeysIntro {
            width: parent.width
            documentation: root.keys.documentation
        }
        skeleton: ApiKeysSkeleton { }
        content: ApiKeysContent {
            keys: root.keys
            onKeyWanted: form.open()
        }
    }
    OnDemand {
        id: form

        ApiKeySheet { }
    }
    OnDemand {
        needed: root.keys.secret

        SecretDialog {
            visible: root.keys.secret
            secret: root.keys.secret
            onAccepted: root.keys.forgetSecret()
        }
    }
}
