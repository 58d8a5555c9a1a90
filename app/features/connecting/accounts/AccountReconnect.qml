import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Connecting

// The page on which an account that was signed out signs in again. It closes by itself afterwards.
ReconnectPage {
    id: root

    AccountSetup {
        messenger: root.messenger
        start: AccountSignIn.Again
        onConnected: root.finish()
    }
}
