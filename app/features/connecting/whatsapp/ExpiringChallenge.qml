import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Connecting

// Shows a code while it is valid, and afterwards that it has expired.
//
//     ExpiringChallenge { expiresAt: setup.expiresAt; PairingCode { code: setup.pairingCode } }
Item {
    id: root

    property alias expiresAt: challenge.expiresAt
    default property Component content

    implicitHeight: Math.max(120, place.height)

    Challenge {
        id: challenge
    }
    Loader {
        id: place
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width
        sourceComponent: challenge.isExpired ? expired : root.content
    }
    Component {
        id: expired

        Column {
            spacing: 12

            IconTile {
                anchors.horizontalCenter: parent.horizontalCenter
                icon: "timer_off_outlined"
                tint: Theme.warning
            }
            Label {
                objectName: "challenge-expired"
                width: parent.width
                leftPadding: 20
                rightPadding: 20
                text: App.text("مهلت این کد تمام شد. «کد جدید» را بزنید و زود استفاده اش کنید.",
                               "This code has expired. Tap New code and use it right away.")
                font: Theme.font(14, 600)
                horizontalAlignment: Text.AlignHCenter
                lineHeight: 1.2
                wrapMode: Text.Wrap
                Accessible.role: Accessible.AlertMessage
            }
        }
    }
}
