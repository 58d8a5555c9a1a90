import QtQuick
import Palindorvex.Core

// What came of a step while something is connected; read aloud and scrolled to when it appears.
//
//     PlatformSetupFeedback { width: parent.width; visible: text; text: setup.error }
//     PlatformSetupFeedback { width: parent.width; isSuccessful: true; text: … }
Notice {
    property bool isSuccessful

    kind: isSuccessful ? Notice.Success : Notice.Error
    Accessible.role: Accessible.AlertMessage

    IntoSight { }
}
