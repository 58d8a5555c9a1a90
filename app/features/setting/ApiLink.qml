import QtQuick
import QtQuick.Controls
import Palindorvex.Core

CardButton {
    id: root

    objectName: "openApiKeys"
    text: App.text("کلیدهای API", "API keys")
    Accessible.description: about.text
    onClicked: Router.goNamed("apiKeys", { from: "settings" })

    contentItem: Item {
        implicitHeight: Math.max(42, texts.height)

        IconTile {
            id: tile
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            icon: "integration_instructions_rounded"
        }
        Column {
            id: texts
            anchors {
                left: tile.right
                leftMargin: 12
                right: further.left
                rightMargin: 8
                verticalCenter: parent.verticalCenter
            }
            spacing: 3

            Label {
                width: parent.width
                text: root.text
                font: Theme.font(14, 700)
                Accessible.ignored: true
            }
            Label {
                id: about
                width: parent.width
                text: App.text("اتصال سایت، فروشگاه یا نرم افزار خودتان به پالیندورکس", "Connect your site, shop or own software to Palindorvex")
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
        }
        AppIcon {
            id: further
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            icon: "chevron_right_rounded"
            size: 22
            color: Theme.onSurfaceVariant
        }
    }
}
