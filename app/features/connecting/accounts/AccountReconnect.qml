import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Connecting

// The page on which an account signs in again that was signed out. It closes once that is done.
ReconnectPage {
    id: root

    AccountSetup {
        messenger: root.messenger
        start: AccountSignIn.Again
        onConnected: root.finish()
    }
}
