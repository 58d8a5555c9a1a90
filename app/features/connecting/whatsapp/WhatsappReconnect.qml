import QtQuick
import Palindorvex.Core
import Palindorvex.Connecting

// The page on which WhatsApp is linked again. It closes by itself afterwards.
ReconnectPage {
    id: root

    WhatsappSetup {
        isAgain: true
        onConnected: root.finish()
    }
}
