import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Platform
import Palindorvex.PlatformKit

// The frame of a page on which an account is connected again. Its content is created once the messenger's detail
// is loaded.
FocusScope {
    id: root

    required property string messenger
    default property Component content

    property bool isDone
    // Whether the page may close by itself: not while another page covers it.
    readonly property bool canClose: isDone && enabled

    function finish() { isDone = true; }
    function goBack() {
        if (canClose)
            Router.goBack();
    }

    // The way back must close the page now, and no longer lead to the step before.
    onCanCloseChanged: {
        if (!canClose)
            return;
        place.enabled = false;
        Qt.callLater(goBack);
    }
    focus: true
    Component.onCompleted: if (!detail.isKnown) detail.load()

    MessengerDetail {
        id: detail
        messenger: root.messenger
    }
    PageHeader {
        id: header
        x: Theme.gutter(Window.width)
        y: 12
        width: parent.width - 2 * x
        title: App.text("اتصال دوباره", "Reconnect")
    }
    Loader {
        id: place
        anchors { fill: parent; topMargin: header.y + header.height }
        focus: true
        sourceComponent: detail.isKnown ? root.content : detail.loading.error ? failed : skeleton
    }
    Component {
        id: skeleton
        PlatformSetupFlowLoading { }
    }
    Component {
        id: failed

        PageNote {
            note: ErrorState {
                title: App.text("صفحه باز نشد", "Couldn't open this page")
                text: detail.loading.error
                onRetry: detail.load()
            }
        }
    }
}
