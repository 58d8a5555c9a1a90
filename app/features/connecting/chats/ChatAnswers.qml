import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The service's answer to the last press. It stands below the pressed button, which therefore doesn't move:
//
//     ChatAnswers { width: parent.width; adding: root.adding }
Column {
    id: root

    required property ChatAdding adding

    spacing: 16
    visible: adding.error || adding.info || adding.registerErrors.length

    PlatformSetupFeedback {
        width: parent.width
        visible: text
        text: root.adding.error
    }
    Notice {
        width: parent.width
        visible: text
        text: root.adding.info
        Accessible.role: Accessible.AlertMessage
    }
    RegisterErrors {
        width: parent.width
        visible: errors.length
        errors: root.adding.registerErrors
    }
    IntoSight { }
}
