import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Draws one block of a guide by its kind. GuideBlockRenderer draws all blocks of a step.
Loader {
    id: root

    required property guideRow row

    readonly property var kinds: ({
        body_text: paragraph, step: step, copy_field: value, path_box: path, link_button: link,
        info_box: tip, warning_box: warning, security_box: security, note_box: note
    })

    sourceComponent: kinds[row.kind]

    Component {
        id: paragraph

        Label {
            text: root.row.text
            font: Theme.font(13)
            color: Theme.alpha(Theme.onSurface, 190)
            lineHeight: 1.25
            wrapMode: Text.Wrap
        }
    }
    Component {
        id: step

        Item {
            implicitHeight: Math.max(badge.height, words.y + words.height)

            Rectangle {
                id: badge
                anchors.left: parent.left
                width: 24 * Math.max(1, Theme.textScale)
                height: width
                radius: width / 2
                color: Theme.primary

                Label {
                    anchors.centerIn: parent
                    text: root.row.number
                    font: Theme.font(12, 900)
                    color: Theme.onPrimary
                }
            }
            Label {
                id: words
                anchors { left: badge.right; leftMargin: 10; right: parent.right }
                y: Math.max(0, (badge.height - height / lineCount) / 2)
                text: root.row.text
                font: Theme.font(13)
                color: Theme.alpha(Theme.onSurface, 200)
                lineHeight: 1.15
                wrapMode: Text.Wrap
            }
        }
    }
    Component {
        id: value
        GuideCopyField { label: root.row.label; value: root.row.value }
    }
    Component {
        id: path
        GuidePath { names: root.row.path }
    }
    Component {
        id: link

        Button {
            outlined: true
            icon { name: "open_in_new_rounded"; width: 16; height: 16 }
            text: root.row.label
            onClicked: App.open(root.row.url)
        }
    }
    Component {
        id: tip
        GuideTip { markup: root.row.markup; text: root.row.text; page: root.row.url }
    }
    Component {
        id: warning
        Notice { kind: Notice.Warning; icon: "warning_amber_rounded"; text: root.row.text }
    }
    Component {
        id: security
        Notice { kind: Notice.Success; icon: "lock_outline_rounded"; text: root.row.text }
    }
    Component {
        id: note
        Notice { icon: root.row.icon; text: root.row.text }
    }
}
