import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// What the service said to the last press. It stands below that, so that what was pressed keeps its place:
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
