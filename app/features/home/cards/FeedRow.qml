import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Home

// A row of a ListCard. A press opens its target; a row without one can't be pressed.
T.AbstractButton {
    id: root

    required property feedItem row

    width: parent?.width ?? 0
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    horizontalPadding: 20
    verticalPadding: 12
    enabled: row.target
    text: row.title
    Accessible.name: row.spoken
    onClicked: DashLinks.open(row.target)

    background: Ink {
        control: root
        color: Theme.primary
        radius: 8
        ringDistance: -4
    }
}
