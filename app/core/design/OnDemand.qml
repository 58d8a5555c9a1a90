import QtQuick

// A dialog, sheet or tool that is made when it is first opened, and stays from then on:
//
//     OnDemand { id: polls; PollSheet { onSubmitted: … } }
//     Button { onClicked: polls.open() }
//
// One that opens by itself says when it is needed:
//
//     OnDemand { needed: !!root.failure; FailedPopup { visible: !!root.failure } }
Item {
    id: root

    default property Component content
    property bool needed
    // The dialog, sheet or tool; null until it is first opened.
    property var made: null

    function make() { return made || (made = content.createObject(root)); }
    function open() { make().open(); }

    onNeededChanged: make()
}
