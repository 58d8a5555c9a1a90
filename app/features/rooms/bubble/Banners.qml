import QtQuick
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Rooms

// The banners of a message. A press on one that counts failures shows how each chat fared.
Item {
    id: root

    required property bubbleRow row

    implicitWidth: Array.from(lines.children).reduce((widest, line) => Math.max(widest, line.implicitWidth), 0)
    implicitHeight: lines.height

    Column {
        id: lines
        width: parent.width

        Repeater {
            model: root.row.banners

            delegate: Banner {
                required property bubbleBanner modelData
                required property int index

                width: lines.width
                isHead: index === 0 && root.row.quoted.id === 0
                isTopTight: !root.row.joinsPrevious
                banner: modelData
                onClicked: (modelData.detail === "edit" ? edit : removal).open()
            }
        }
    }
    OnDemand {
        id: edit
        EditOutcomeSheet { subject: root.row.message }
    }
    OnDemand {
        id: removal
        RemovalOutcomeSheet { subject: root.row.message }
    }
}
