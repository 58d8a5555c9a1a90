import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// Adds a site of the user's own. The dialog stays open until the service has read the site's feed.
NewsDialog {
    id: root

    required property NewsWatchForm form

    readonly property Saving saving: Saving {
        submit: () => root.form.addFeed(address.text, name.text)
        onDone: root.accept()
    }
    readonly property bool isBusy: saving.isRunning

    function submit() {
        saving.refusal = "";
        saving.start();
    }

    icon: "rss"
    maximumWidth: 400
    title: App.text("افزودن سایت با RSS", "Add a site by RSS")
    closePolicy: isBusy ? Popup.NoAutoClose : Popup.CloseOnEscape
    onAboutToShow: {
        address.clear();
        name.clear();
        guide.checked = false;
        saving.reset();
    }

    contentItem: DialogColumn {
        spacing: 12

        Label {
            width: parent.width
            text: App.text("نشانی خوراک RSS سایت رو بذار؛ معمولاً آخرش rss یا feed داره. همین الان یه بار خونده می‌شه و از خبر بعدی به بعد کار می‌کنه.", "Paste the site's RSS feed address; it usually ends in rss or feed. It is read once right now and works from the next story on.")
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            lineHeight: 1.25
            wrapMode: Text.Wrap
        }
        Button {
            id: guide
            objectName: "news-feed-guide"
            anchors.left: parent.left
            implicitHeight: 36
            flat: true
            checkable: true
            icon.name: checked ? "chevronUp" : "help"
            text: App.text("لینک RSS رو از کجا پیدا کنم؟", "Where do I find the RSS link?")
        }
        Unfolding {
            width: parent.width
            isOpen: guide.checked

            FeedGuide {
                width: parent.width
            }
        }
        TextField {
            id: address
            objectName: "news-feed-url"
            focus: true
            width: parent.width
            enabled: !root.isBusy
            label: App.text("نشانی RSS", "RSS address")
            placeholderText: "https://example.com/rss"
            // In the mirrored window, AlignRight is the left side, where addresses begin.
            horizontalAlignment: TextInput.AlignRight
            inputMethodHints: Qt.ImhUrlCharactersOnly | Qt.ImhNoPredictiveText
            onAccepted: root.submit()
        }
        SiteNameField {
            id: name
            width: parent.width
            enabled: !root.isBusy
            onAccepted: root.submit()
        }
        Row {
            anchors.left: parent.left
            visible: root.isBusy
            spacing: 8

            BusyIndicator {
                anchors.verticalCenter: parent.verticalCenter
                implicitWidth: 16
                implicitHeight: 16
                stroke: 2
            }
            Label {
                text: App.text("داریم خوراک رو بررسی می‌کنیم", "Checking the feed")
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                Accessible.role: Accessible.AlertMessage
            }
        }
        Notice {
            objectName: "news-feed-error"
            width: parent.width
            visible: text
            kind: Notice.Error
            text: root.saving.refusal
        }
    }
    footer: DialogButtonBox {
        Button {
            objectName: "news-feed-save"
            busy: root.isBusy
            text: App.text("افزودن", "Add")
            onClicked: root.submit()
        }
        Button {
            objectName: "news-feed-cancel"
            flat: true
            enabled: !root.isBusy
            text: App.text("انصراف", "Cancel")
            onClicked: root.reject()
        }
    }
}
