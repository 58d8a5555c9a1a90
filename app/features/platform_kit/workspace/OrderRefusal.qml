import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// Why the last thing was not done with a messenger, at the top of its page. Whoever has scrolled on hears of it
// in a toast instead.
//
//     OrderRefusal { width: parent.width; order: root.order; view: root }
PlatformSetupFeedback {
    id: root

    required property MessengerOrder order
    required property Flickable view

    property bool isToast

    visible: text && !isToast
    text: SetupTexts.display(order.refusal)

    Connections {
        target: root.order
        function onRefused() { (root.isToast = root.view.contentY > 40) && Toasts.showError(root.text); }
    }
}
