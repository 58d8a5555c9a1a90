import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// The toolbar of a messenger's page: the messenger's name, how it is doing, the back button and the help menu. The
// toolbar itself opens the frequently asked questions.
//
//     PlatformWorkspaceToolbar {
//         width: parent.width
//         messenger: "telegram"
//         title: Messengers.name("telegram")
//         status: page.status                          // a platformStatus
//         guideLabel: App.text("راهنمای اتصال", "Connection guide")
//         onGuide: page.showGuide()
//     }
Item {
    id: root

    required property string messenger
    property string title: Messengers.name(messenger)
    property platformStatus status
    // The help menu has the guide and the video if they have a label.
    property string guideLabel
    property string videoLabel

    readonly property real gutter: Theme.gutter(Window.width)
    property var chosen

    signal back
    signal guide
    signal video

    implicitHeight: row.height + 12

    PageFrame {
        anchors { fill: parent; leftMargin: Math.max(4, root.gutter - 12); rightMargin: anchors.leftMargin }
        inset: 12

        Item {
            id: row
            y: 6
            width: parent.width
            height: Math.max(48, titles.height)

            ToolButton {
                id: back
                objectName: "platform-back"
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                implicitWidth: 48
                implicitHeight: 48
                icon.name: "arrow_back_rounded"
                text: App.text("شبکه‌های اجتماعی", "Social networks")
                onClicked: root.back()
            }
            Rectangle {
                id: tile
                anchors { left: back.right; leftMargin: 4; verticalCenter: parent.verticalCenter }
                width: 40
                height: 40
                radius: 12
                color: PlatformDesign.fill
                border.width: 1
                border.color: Theme.outline

                PlatformBrandIcon {
                    anchors.centerIn: parent
                    messenger: root.messenger
                    size: 22
                }
            }
            Column {
                id: titles
                anchors {
                    left: tile.right
                    leftMargin: 10
                    right: help.left
                    rightMargin: 4
                    verticalCenter: parent.verticalCenter
                }

                Label {
                    width: parent.width
                    text: root.title
                    font: Theme.font(17, 800)
                    maximumLineCount: 1
                    elide: Text.ElideRight
                    Accessible.role: Accessible.Heading
                }
                Item {
                    objectName: "platform-header-status"
                    width: parent.width
                    height: words.height
                    visible: root.status.label

                    readonly property color ink: PlatformDesign.tones[root.status.tone]

                    Rectangle {
                        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                        width: 7
                        height: 7
                        radius: 3.5
                        color: parent.ink
                    }
                    Label {
                        id: words
                        anchors { left: parent.left; leftMargin: 13; right: parent.right }
                        text: root.status.label
                        font: Theme.font(12, 700)
                        color: parent.ink
                        maximumLineCount: 1
                        elide: Text.ElideRight
                    }
                }
            }
            ToolButton {
                id: help
                objectName: "platform-help"
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                implicitWidth: Math.max(48, implicitContentWidth + 24)
                implicitHeight: 48
                display: Window.width >= 600 ? AbstractButton.TextBesideIcon : AbstractButton.IconOnly
                font: Theme.font(13, 600)
                icon { name: "help_outline_rounded"; width: 20; height: 20 }
                text: App.text("راهنما", "Help")
                down: pressed || (menu.made?.visible ?? false)
                onClicked: menu.open()

                OnDemand {
                    id: menu

                    Menu {
                        parent: help
                        y: help.height
                        title: help.text
                        // The chosen help opens only now that the keyboard is back at the button, so that it can
                        // take the keyboard, and give it back.
                        onClosed: if (root.chosen) root.chosen = void root.chosen()

                        MenuItem {
                            objectName: "platform-help-video"
                            visible: root.videoLabel
                            enabled: visible
                            icon.name: "play_circle_outlined"
                            text: root.videoLabel
                            onTriggered: root.chosen = () => root.video()
                        }
                        MenuItem {
                            objectName: "platform-help-guide"
                            visible: root.guideLabel
                            enabled: visible
                            icon.name: "menu_book_outlined"
                            text: root.guideLabel
                            onTriggered: root.chosen = () => root.guide()
                        }
                        MenuItem {
                            objectName: "platform-help-faq"
                            icon.name: "quiz_outlined"
                            text: App.text("سوالات متداول", "Frequently asked questions")
                            onTriggered: root.chosen = () => faqs.open()
                        }
                    }
                }
            }
        }
    }
    OnDemand {
        id: faqs

        PlatformFaqBottomSheet {
            messenger: root.messenger
            subtitle: root.title
        }
    }
}
