import QtQuick

// Saves what is written in a form, once at a time, and keeps why that was refused.
//
//     Saving {
//         id: saving
//         submit: () => room.rename(name.text)       // a Q_INVOKABLE that returns a QmlTask with its Outcome
//         onDone: root.accept()
//     }
QtObject {
    id: root

    required property var submit
    property bool isRunning
    property string refusal

    signal done
    signal ended(var outcome)

    function start() { isRunning = true; }
    // Forgets the last attempt, for a form that opens again.
    function reset() {
        isRunning = false;
        refusal = "";
    }

    onIsRunningChanged: if (isRunning) submit().then(outcome => root.ended(outcome))
    // `isRunning` stays true after a success: a press on what is still to be seen of the form must not send it
    // again.
    onEnded: outcome => {
        if (outcome.isSuccessful) {
            done();
            return;
        }
        isRunning = false;
        refusal = outcome.message;
    }
}
