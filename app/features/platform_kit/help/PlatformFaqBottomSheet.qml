import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Questions about connecting a messenger, with their answers. PlatformWorkspaceToolbar opens it by itself.
//
//     OnDemand { id: help; PlatformFaqBottomSheet { messenger: "bale"; subtitle: page.title } }
//     Button { onClicked: help.open() }
Sheet {
    id: root

    required property string messenger
    property string subtitle: Messengers.name(messenger)

    readonly property var questions: PlatformFaqs.of(messenger)

    maximumWidth: 720
    title: PlatformFaqs.heading(messenger)
    height: Math.min(0.94 * parent.height, Math.max(0.7 * parent.height, contentItem.contentHeight + around))
    leftPadding: 16
    rightPadding: 16
    topPadding: 12
    bottomPadding: 0
    contentSpacing: 10

    header: Item {
        implicitHeight: heading.height + 34

        Rectangle {
            id: tile
            anchors { left: parent.left; leftMargin: 20; verticalCenter: heading.verticalCenter }
            width: 42
            height: 42
            radius: 12
            color: Theme.primaryContainer

            PlatformBrandIcon {
                anchors.centerIn: parent
                messenger: root.messenger
                size: 24
            }
        }
        Column {
            id: heading
            anchors { left: tile.right; leftMargin: 12; right: close.left; rightMargin: 8 }
            y: 20
            spacing: 4

            Label {
                width: parent.width
                text: root.title
                font: Theme.font(16, 800)
                wrapMode: Text.Wrap
                Accessible.role: Accessible.Heading
            }
            Label {
                width: parent.width
                text: root.subtitle
                font: Theme.font(12)
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
        }
        ToolButton {
            id: close
            objectName: "faq-close"
            anchors { right: parent.right; rightMargin: 8; verticalCenter: heading.verticalCenter }
            icon { name: "close"; width: 21; height: 21 }
            text: App.text("بستن", "Close")
            onClicked: root.close()
        }
        Divider {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        }
    }

    Label {
        width: parent.width
        visible: !root.questions.length
        topPadding: 48
        text: App.text("راهنمایی برای این پلتفرم موجود نیست", "There is no help for this platform")
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
    Repeater {
        // The questions are made anew at each opening, so that every answer is folded again.
        model: root.visible ? root.questions : []

        FaqTile {
            required property var modelData

            width: parent?.width ?? 0
            faq: modelData
        }
    }
    Item {
        width: 1
        height: 14
    }
}
