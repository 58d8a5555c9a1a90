import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// The text of a message as its readers see it, with formats, links, quotes and code. A long one scrolls in its
// frame.
Rectangle {
    id: root

    // The parts of the text, each a `textBlock`.
    required property var blocks
    readonly property alias count: parts.count

    implicitHeight: Math.max(64, Math.min(440, column.height + 24))
    radius: 12
    color: Theme.field
    border.color: Theme.outline

    Flickable {
        anchors { fill: parent; margins: 1 }
        clip: true
        contentHeight: column.height + 22
        interactive: contentHeight > height
        activeFocusOnTab: interactive
        Accessible.name: App.text("متن پیام", "Message")
        boundsBehavior: Flickable.StopAtBounds
        ScrollBar.vertical: ScrollBar { }

        Column {
            id: column
            x: 13
            y: 11
            width: parent.width - 26
            spacing: 10

            Repeater {
                id: parts
                model: root.blocks

                Loader {
                    id: part
                    required property textBlock row

                    width: column.width
                    sourceComponent: [words, quote, code][row.kind]

                    Component {
                        id: words

                        FormattedText { markdown: part.row.text }
                    }
                    Component {
                        id: quote

                        Rectangle {
                            implicitHeight: quoted.height + 16
                            radius: 8
                            color: Theme.alpha(Theme.primary, Theme.dark ? 24 : 12)

                            Rectangle {
                                anchors.left: parent.left
                                width: 3
                                height: parent.height
                                radius: 1.5
                                color: Theme.primary
                            }
                            FormattedText {
                                id: quoted
                                anchors {
                                    left: parent.left
                                    leftMargin: 14
                                    right: parent.right
                                    rightMargin: 10
                                    verticalCenter: parent.verticalCenter
                                }
                                markdown: part.row.text
                                font.italic: true
                            }
                        }
                    }
                    Component {
                        id: code

                        Rectangle {
                            implicitHeight: lines.height + 20
                            radius: 8
                            color: Theme.surfaceContainerHigh
                            border.color: Theme.outline

                            TextEdit {
                                id: lines
                                anchors {
                                    left: parent.left
                                    right: parent.right
                                    margins: 12
                                    verticalCenter: parent.verticalCenter
                                }
                                LayoutMirroring.enabled: false
                                text: part.row.text
                                textFormat: TextEdit.PlainText
                                readOnly: true
                                selectByMouse: true
                                font.family: "monospace"
                                font.pixelSize: 13
                                color: Theme.onSurface
                                selectionColor: Theme.alpha(Theme.primary, 80)
                                selectedTextColor: Theme.onSurface
                                wrapMode: TextEdit.Wrap
                                horizontalAlignment: TextEdit.AlignLeft
                                Accessible.role: Accessible.StaticText
                                Accessible.name: text
                            }
                        }
                    }
                }
            }
        }
    }
}
