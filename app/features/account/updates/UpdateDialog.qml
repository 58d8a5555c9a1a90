import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account

// Downloads the new version and starts its installation.
Dialog {
    id: root

    readonly property AppUpdate update: App.watch(root, "appUpdateProvider")

    objectName: "updateDialog"
    width: Math.min(parent.width - 32, 380)
    margins: 16
    closePolicy: Popup.NoAutoClose
    visible: update.step !== AppUpdate.Closed

    contentItem: Column {
        Item {
            width: parent.width
            height: 32

            ProgressRing {
                anchors.centerIn: parent
                width: 30
                height: 30
                stroke: 3
                visible: root.update.step === AppUpdate.Downloading
                spinning: visible && root.update.progress < 0
                value: root.update.progress
                color: Theme.primary
                trackColor: Theme.alpha(Theme.primary, 30)
            }
            AppIcon {
                anchors.centerIn: parent
                size: root.update.step === AppUpdate.Ready ? 32 : 30
                visible: icon
                icon: root.update.icon
                color: root.update.step === AppUpdate.Failed ? Theme.error : root.update.step === AppUpdate.Ready ? Theme.primary : Theme.tertiary
            }
        }
        Label {
            width: parent.width
            topPadding: 12
            text: root.update.title
            font: Theme.font(16, 800)
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
            Accessible.role: Accessible.Heading
        }
        Column {
            width: parent.width
            topPadding: 16
            spacing: 8
            visible: root.update.step === AppUpdate.Downloading

            ProgressBar {
                width: parent.width
                height: 8
                indeterminate: root.update.progress < 0
                value: root.update.progress
            }
            Label {
                width: parent.width
                text: root.update.progressLabel
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                horizontalAlignment: Text.AlignHCenter
            }
        }
        Label {
            objectName: "updateMessage"
            width: parent.width
            topPadding: 8
            visible: text
            text: root.update.error || root.update.message
            font: Theme.bodySmall
            color: root.update.error ? Theme.error : Theme.onSurfaceVariant
            lineHeight: 1.3
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
        Item {
            width: parent.width
            height: 20
        }
        Column {
            width: parent.width
            spacing: 4

            Repeater {
                model: root.update.actions

                Button {
                    required property updateAction modelData

                    width: parent.width
                    text: modelData.label
                    icon.name: modelData.icon
                    flat: modelData.flat
                    outlined: modelData.outlined
                    busy: root.update.isInstalling && !flat
                    onClicked: root.update.run(modelData.kind)
                }
            }
        }
    }
}
