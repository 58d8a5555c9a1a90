import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// The end of the news page: a note that the news belongs to its publishers, and links to the terms.
Column {
    id: root

    required property NewsLegalController terms

    topPadding: 24
    spacing: 4

    component Link: Button {
        flat: true
        implicitHeight: 36
        horizontalPadding: 8
        accent: Theme.onSurfaceVariant
        font: Theme.font(12, 600)
    }

    Divider {
        width: parent.width
    }
    Label {
        width: parent.width
        topPadding: 12
        text: App.text("حق متن و تصویر هر خبر با ناشر آن است؛ رعایت شرایط ناشر، مثل ذکر منبع، با شماست.", "Each story’s text and images belong to its publisher; following their conditions, such as crediting the source, is up to you.")
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        lineHeight: 1.25
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
    Grid {
        anchors.horizontalCenter: parent.horizontalCenter
        columns: root.width >= 480 ? 3 : 1
        horizontalItemAlignment: Grid.AlignHCenter

        Link {
            text: App.text("شرایط کوروان", "Quorvane terms")
            onClicked: App.openWebPage(root.terms.termsUrl)
        }
        Link {
            text: App.text("اطلاعات و حریم خصوصی", "Data and privacy")
            onClicked: App.openWebPage(root.terms.privacyUrl)
        }
        Link {
            objectName: "news-publisher-rights"
            text: App.text("ناشر یا صاحب حق خبر هستید؟", "Are you a publisher?")
            onClicked: publisher.open()
        }
    }

    OnDemand {
        id: publisher

        PublisherDialog {
            terms: root.terms
        }
    }
}
