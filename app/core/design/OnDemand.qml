import QtQuick

// A dialog, sheet or tool that is made when it is first opened, and stays from then on:
//
//     OnDemand { id: polls; PollSheet { onSubmitted: … } }
//     Button { onClicked: polls.open() }
Item {
    id: root

    default property Component content
    // Null until then.
    property var made: null

    function open() { (made || (made = content.createObject(root))).open(); }
}
