import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// A destination at the end of its branch. It turns green when the drawn post has reached it.
Item {
    id: root

    required property autosendBranch row
    required property autosendBranchMotion motion
    property bool isLast
    property color accent
    property color track
    property bool offersExtras

    readonly property color green: Theme.dark ? "#6EE7B7" : "#10A87B"
    readonly property bool isDone: motion.isDone
    // Whether the button for the signature has room beside the texts; otherwise it stands below them.
    readonly property bool isWide: width - 86 >= 300

    signal extrasWanted

    implicitHeight: card.height + 8
    // The drawn post reaches over the next branch, so this branch lies above it meanwhile.
    z: motion.packet >= 0 ? 1 : 0

    AutosendRail {
        anchors.left: parent.left
        height: parent.height
        kind: root.isLast ? AutosendRail.End : AutosendRail.Branch
        fill: root.motion.fill
        post: root.motion.packet
        isDone: root.isDone
        track: root.track
        color: root.accent
        ground: Theme.surfaceContainerHighest
    }
    Rectangle {
        id: card
        objectName: "autosend-branch-" + root.row.id
        anchors { left: parent.left; leftMargin: 46; right: parent.right }
        y: 4
        height: Math.max(52, texts.height + 14)
        radius: 12
        color: root.isDone ? Theme.dark ? "#17352F" : "#F4FCF8" : Theme.surface
        border.width: 1
        border.color: root.isDone ? Theme.alpha(root.green, 110) : root.motion.isArriving ? Theme.alpha(Theme.primary, 150) : Theme.outline
        Accessible.role: Accessible.StaticText
        Accessible.name: [root.row.spokenName, root.row.isPaused ? root.row.subtitle : "", root.row.extras].filter(Boolean).join("، ")

        Behavior on color {
            ColorAnimation { duration: Theme.duration(250) }
        }
        Behavior on border.color {
            ColorAnimation { duration: Theme.duration(250) }
        }
        ChatFace {
            id: face
            anchors { left: parent.left; leftMargin: 10; verticalCenter: parent.verticalCenter }
            face: root.row.face
            size: 32
            dimmed: root.row.isPaused
        }
        Column {
            id: texts
            anchors { left: face.right; leftMargin: 12; right: beside.left; rightMargin: 8; verticalCenter: parent.verticalCenter }

            Label {
                width: parent.width
                text: root.row.face.title
                font: Theme.font(14, 800)
                color: root.row.isPaused ? Theme.onSurfaceVariant : Theme.onSurface
                // Names get two lines, since many differ only at their end.
                wrapMode: Text.Wrap
                maximumLineCount: 2
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Label {
                width: parent.width
                text: root.row.subtitle
                font: Theme.font(11, root.row.isPaused ? 700 : 500)
                color: root.row.isPaused ? Theme.tertiary : Theme.onSurfaceVariant
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Label {
                width: parent.width
                visible: text
                text: root.row.extras
                font: Theme.font(11, 700)
                color: Theme.primary
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Item {
                width: parent.width
                height: below.height + 8
                visible: below.active

                Loader {
                    id: below
                    anchors.left: parent.left
                    y: 6
                    active: root.offersExtras && !root.isWide
                    sourceComponent: extras
                }
            }
        }
        Loader {
            id: beside
            anchors { right: state.left; rightMargin: active && state.visible ? 10 : 0; verticalCenter: parent.verticalCenter }
            // Without this, the Loader would keep its width when it becomes empty.
            width: item?.implicitWidth ?? 0
            active: root.offersExtras && root.isWide
            sourceComponent: extras
        }
        Component {
            id: extras

            ExtrasButton {
                row: root.row
                onClicked: root.extrasWanted()
            }
        }
        Rectangle {
            id: state
            anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
            width: root.row.isPaused ? 0 : 22
            height: 22
            visible: width
            radius: 11
            color: root.isDone ? root.green : Theme.surfaceContainerHigh

            Rectangle {
                anchors.centerIn: parent
                width: 6
                height: 6
                radius: 3
                visible: !root.isDone
                color: Theme.alpha(Theme.onSurfaceVariant, 110)
            }
            AppIcon {
                anchors.centerIn: parent
                icon: "check"
                size: 13
                color: Theme.dark ? "#17352F" : "white"
                scale: root.isDone ? 1 : 0

                Behavior on scale {
                    SoftAnimation { overshoots: true }
                }
            }
        }
    }
}
