import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// A section for options that few people need: a press on its title unfolds them. They are made when the section is
// first opened.
//
//     ExtrasOptions { width: parent.width; title: …; isMarked: row.hasAdvanced; Column { … } }
Rectangle {
    id: root

    required property string title
    // Whether an option differs from its default; the section then starts open.
    required property bool isMarked
    property bool isOpen
    default property Component options

    implicitHeight: header.height + area.height
    radius: 12
    color: "transparent"
    border.width: 1
    border.color: isOpen ? Theme.alpha(Theme.primary, 120) : Theme.outline
    Component.onCompleted: isOpen = isMarked

    T.AbstractButton {
        id: header
        width: parent.width
        implicitHeight: 46
        checked: root.isOpen
        text: root.title
        Accessible.checkable: true
        onClicked: root.isOpen = !root.isOpen

        contentItem: Item {
            AppIcon {
                id: mark
                anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
                icon: "tune_rounded"
                size: 18
                color: Theme.onSurfaceVariant
            }
            Label {
                id: words
                anchors { left: mark.right; leftMargin: 10; verticalCenter: parent.verticalCenter }
                width: Math.min(implicitWidth, parent.width - 100)
                text: root.title
                font: Theme.font(13, 600)
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Rectangle {
                anchors { left: words.right; leftMargin: 8; verticalCenter: parent.verticalCenter }
                visible: root.isMarked && !root.isOpen
                width: 7
                height: 7
                radius: 3.5
                color: Theme.primary
            }
            AppIcon {
                anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
                icon: "expand_more_rounded"
                size: 20
                color: Theme.onSurfaceVariant
                rotation: root.isOpen ? 180 : 0

                Behavior on rotation {
                    SoftAnimation { }
                }
            }
        }
        background: Ink {
            control: header
            color: Theme.primary
            radius: root.radius
            ringDistance: -2
        }
    }
    Unfolding {
        id: area
        anchors.top: header.bottom
        width: parent.width
        isOpen: root.isOpen

        Loader {
            x: 14
            width: parent.width - 28
            active: false
            sourceComponent: root.options

            Binding on active {
                when: root.isOpen
                value: true
                restoreMode: Binding.RestoreNone
            }
        }
        Item {
            width: 1
            height: 14
        }
    }
}
