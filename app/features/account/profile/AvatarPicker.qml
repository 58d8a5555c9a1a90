import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Account

// The user's picture. A press chooses another one, which is seen at once and uploads meanwhile.
Column {
    id: root

    required property ProfilePicture picture
    required property string avatar

    readonly property bool isUploading: picture.stage === ProfilePicture.Uploading
    readonly property bool hasFailed: picture.stage === ProfilePicture.Failed
    readonly property bool isUploaded: picture.stage === ProfilePicture.Uploaded
    readonly property color tone: hasFailed ? Theme.error : Theme.primary

    spacing: 12

    T.AbstractButton {
        id: button
        objectName: "pickAvatar"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 108
        height: 108
        scale: down ? 0.94 : 1
        text: App.text("تغییر تصویر پروفایل", "Change profile photo")
        Accessible.description: note.text
        onClicked: root.picture.pick()

        ToolTip.text: text
        ToolTip.delay: 600
        ToolTip.visible: hovered && !down

        Behavior on scale {
            NumberAnimation { duration: Theme.duration(120); easing.type: Easing.InOutQuad }
        }

        background: Rectangle {
            radius: width / 2
            color: "transparent"
            border.width: button.hovered || root.hasFailed || root.isUploaded ? 3 : 2
            border.color: root.hasFailed || root.isUploaded ? root.tone
                        : button.hovered ? Theme.alpha(Theme.primary, 150) : Theme.outline

            Behavior on border.color {
                ColorAnimation { duration: Theme.duration(200) }
            }
            SoftShadow {
                anchors.fill: parent
                z: -1
                visible: button.hovered
                blur: 18
                color: Theme.alpha(Theme.primary, 60)
            }
            Ink {
                anchors.fill: parent
                control: button
                color: Theme.primary
                radius: parent.radius
            }
        }
        contentItem: Item {
            AvatarImage {
                anchors.centerIn: parent
                width: 96
                height: 96
                visible: chosen.status !== Image.Ready
                address: root.avatar
            }
            RoundImage {
                id: chosen
                anchors.centerIn: parent
                width: 96
                height: 96
                radius: 48
                source: root.picture.file
            }
            Rectangle {
                anchors.centerIn: parent
                width: 96
                height: 96
                radius: 48
                color: "#8C000000"
                opacity: root.isUploading || (button.hovered && !root.hasFailed) ? 1 : 0

                Behavior on opacity {
                    NumberAnimation { duration: Theme.duration(150) }
                }
                ProgressRing {
                    anchors.centerIn: parent
                    width: 40
                    height: 40
                    visible: root.isUploading
                    color: "white"
                    spinning: !root.picture.progress
                    value: root.picture.progress
                }
                Column {
                    anchors.centerIn: parent
                    visible: !root.isUploading
                    spacing: 2

                    AppIcon {
                        anchors.horizontalCenter: parent.horizontalCenter
                        icon: "photo_camera_rounded"
                        size: 22
                        color: "white"
                    }
                    Text {
                        text: App.text("تغییر", "Change")
                        font: Theme.font(12, 700)
                        color: "white"
                    }
                }
            }
            Rectangle {
                anchors { right: parent.right; bottom: parent.bottom }
                width: 30
                height: 30
                radius: 15
                visible: !root.isUploading
                scale: button.hovered ? 1.1 : 1
                color: root.tone
                border.width: 2
                border.color: Theme.surfaceContainerHighest

                Behavior on scale {
                    NumberAnimation { duration: Theme.duration(150) }
                }
                AppIcon {
                    anchors.centerIn: parent
                    icon: root.hasFailed ? "alert" : root.isUploaded ? "check" : "edit"
                    size: 15
                    color: root.hasFailed ? Theme.onError : Theme.onPrimary
                }
            }
        }
    }
    Label {
        anchors.horizontalCenter: parent.horizontalCenter
        visible: root.isUploading && root.picture.progress > 0
        text: Math.round(100 * root.picture.progress) + "%"
        font: Theme.font(12, 700)
        color: Theme.primary
    }
    AvatarNote {
        id: note
        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(implicitWidth, parent.width)
        visible: !root.isUploading
        isChip: root.hasFailed || (root.isUploaded && root.picture.message)
        tone: root.hasFailed ? Theme.error : Theme.success
        icon: root.hasFailed ? "alert" : "checkCircle"
        text: isChip ? root.picture.message : App.text("برای تغییر عکس، روی تصویر بزن", "Tap the picture to change it")
    }
}
