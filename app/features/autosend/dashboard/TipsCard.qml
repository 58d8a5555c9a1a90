import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// Advice for users who have a rule.
RaisedCard {
    id: root

    readonly property list<color> tints: ["#3B82F6", Theme.dark ? "#F59E0B" : "#B45309", "#14B8A6", Theme.primary]

    Column {
        width: parent.width
        spacing: 12

        CardTitle {
            icon: "sparkles"
            text: App.text("چند نکته‌ی کاربردی", "Handy tips")
        }
        Repeater {
            model: AutosendTexts.tips

            Item {
                id: tip

                required property int index
                required property autosendTip modelData

                width: parent.width
                height: Math.max(30, words.height)

                IconTile {
                    id: sign
                    anchors.left: parent.left
                    size: 30
                    icon: tip.modelData.icon
                    tint: root.tints[tip.index]
                }
                Label {
                    id: words
                    anchors { left: sign.right; leftMargin: 12; right: parent.right }
                    text: tip.modelData.text
                    font: Theme.font(13)
                    color: Theme.onSurfaceVariant
                    lineHeight: 1.25
                    wrapMode: Text.Wrap
                }
            }
        }
        GuideButton {
            anchors.left: parent.left
        }
    }
}
