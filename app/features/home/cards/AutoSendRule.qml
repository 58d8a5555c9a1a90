import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

Item {
    id: root

    required property autoSendRuleRow row
    // Whether a dot tells if this rule is on. That is needed only when there are several rules.
    property bool hasState

    readonly property color stateColor: row.isOn ? Theme.success : Theme.alpha(Theme.onSurfaceVariant, 150)

    implicitHeight: Math.max(34, route.height)
    Accessible.role: Accessible.StaticText
    Accessible.name: row.spoken

    MessengerIcon {
        id: badge
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        visible: platform
        platform: root.row.platform
        muted: !root.row.isOn
        dot: root.hasState ? root.stateColor : undefined
    }
    Label {
        id: route
        anchors {
            left: badge.visible ? badge.right : parent.left
            leftMargin: badge.visible ? 12 : 0
            right: parent.right
            verticalCenter: parent.verticalCenter
        }
        text: root.row.route
        textFormat: Text.StyledText
        color: root.row.isOn ? Theme.onSurface : Theme.onSurfaceVariant
        wrapMode: Text.Wrap
        maximumLineCount: root.hasState ? 1 : 2
        elide: Text.ElideRight
        Accessible.ignored: true
    }
}
