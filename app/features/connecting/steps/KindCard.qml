import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// A card among a few to choose from. A press leads on at once, or only selects the card if it is `checkable`.
//
//     KindCard { width: parent.width; icon.name: "campaign_rounded"; tint: "#4F46E5"; title: …; subtitle: … }
//     KindCard { checkable: true; checked: setup.method === "qr"; badge: …; … }
CardButton {
    id: root

    required property string title
    property string subtitle
    property color tint: Theme.primary
    property string badge
    // The card's place in its list. The cards appear one after the other.
    property int place

    text: [title, badge, subtitle].filter(Boolean).join(". ")
    radius: 18
    transform: Entrance { place: root.place }

    Binding on Accessible.role {
        when: root.checkable
        value: Accessible.RadioButton
    }
    contentItem: Item {
        implicitWidth: 280
        implicitHeight: Math.max(tile.height, words.height)

        IconTile {
            id: tile
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            icon: root.icon.name
            tint: root.tint
            size: 54
            filled: true
        }
        Column {
            id: words
            anchors {
                left: tile.right
                leftMargin: 14
                right: mark.left
                rightMargin: 10
                verticalCenter: parent.verticalCenter
            }
            spacing: 4

            Flow {
                width: parent.width
                spacing: 8

                Label {
                    text: root.title
                    font: Theme.font(17, 900)
                    Accessible.ignored: true
                }
                PlatformBadge {
                    visible: text
                    text: root.badge
                    tint: PlatformDesign.success
                }
            }
            Label {
                width: parent.width
                visible: text
                text: root.subtitle
                font: Theme.font(13)
                color: Theme.onSurfaceVariant
                lineHeight: 1.15
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
        }
        AppIcon {
            id: mark
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            icon: !root.checkable ? "chevron_right_rounded"
                : root.checked ? "radio_button_checked_rounded" : "radio_button_unchecked_rounded"
            size: 22
            color: root.checked ? Theme.primary : Theme.onSurfaceVariant
        }
    }
}
