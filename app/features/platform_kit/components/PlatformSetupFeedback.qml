import QtQuick
import Palindorvex.Core

// A notice that says whether a step in connecting a messenger worked. When it appears, it is read aloud and
// scrolled to.
//
//     PlatformSetupFeedback { width: parent.width; visible: text; text: setup.error }
//     PlatformSetupFeedback { width: parent.width; isSuccessful: true; text: … }
Notice {
    property bool isSuccessful

    kind: isSuccessful ? Notice.Success : Notice.Error
    Accessible.role: Accessible.AlertMessage

    IntoSight { }
}
