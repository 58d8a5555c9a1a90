import QtQuick
import Palindorvex.Core

Rectangle {
    implicitHeight: paragraph.implicitHeight + 24
    radius: 14
    color: Theme.alpha(Theme.primary, 12)

    Text {
        id: paragraph

        function link(address: url, name: string, hasFocus: bool): string {
            return "<a href='" + address + "' style='color:" + Theme.primary + (hasFocus ? ";background-color:" + Theme.secondary : "") + "'><b>" + name + "</b></a>";
        }
        function sentence(terms: string, privacy: string): string {
            return App.text("ورود شما به معنای پذیرش " + terms + " و " + privacy + " است.", "By logging in, you agree to the " + terms + " and " + privacy + ".");
        }
        readonly property string terms: link(App.termsUrl, termsLink.name, termsLink.activeFocus)
        readonly property string privacy: link(App.privacyUrl, privacyLink.name, privacyLink.activeFocus)

        anchors.centerIn: parent
        width: parent.width - 16
        text: sentence(terms, privacy)
        textFormat: Text.RichText
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
        Accessible.role: Accessible.StaticText
        Accessible.name: sentence(termsLink.name, privacyLink.name)
        onLinkActivated: address => App.openWebPage(address)

        HoverHandler {
            cursorShape: paragraph.hoveredLink ? Qt.PointingHandCursor : Qt.ArrowCursor
        }
    }

    // Links within a text can't be reached by keyboard or screen reader: these invisible items stand in
    // for them.
    component Link: Item {
        required property string name
        required property url address

        activeFocusOnTab: true
        Accessible.role: Accessible.Link
        Accessible.name: name
        Accessible.onPressAction: App.openWebPage(address)
        Keys.onReturnPressed: App.openWebPage(address)
        Keys.onEnterPressed: App.openWebPage(address)
        Keys.onSpacePressed: App.openWebPage(address)
    }
    Link {
        id: termsLink
        objectName: "terms"
        name: App.text("شرایط استفاده", "Terms of Service")
        address: App.termsUrl
    }
    Link {
        id: privacyLink
        objectName: "privacy"
        name: App.text("حریم خصوصی", "Privacy Policy")
        address: App.privacyUrl
    }
}
