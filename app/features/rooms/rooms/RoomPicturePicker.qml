import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// The picture in the form of a room. A press chooses another one, which is shown at once and uploaded meanwhile.
Column {
    id: root

    required property RoomPicture picture
    required property string title
    required property string avatar

    readonly property bool isUploading: picture.stage === RoomPicture.Uploading
    readonly property bool hasFailed: picture.stage === RoomPicture.Failed
    readonly property bool isUploaded: picture.stage === RoomPicture.Uploaded
    readonly property string hint: App.text("برای تغییر تصویر ضربه بزنید", "Tap to change the picture")

    spacing: 10

    T.AbstractButton {
        id: button
        objectName: "room-picture"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 92
        height: 92
        scale: down ? 0.94 : 1
        text: App.text("تصویر اتاق", "The room's picture")
        Accessible.description: note.text
        onClicked: if (!root.isUploading) root.picture.pick()

        ToolTip.text: root.hint
        ToolTip.delay: 600
        ToolTip.visible: hovered && !down && !root.isUploading

        Behavior on scale {
            NumberAnimation { duration: Theme.duration(120); easing.type: Easing.InOutQuad }
        }

        background: SoftShadow {
            opacity: button.hovered ? 1 : 0
            blur: 16
            color: Theme.alpha(root.hasFailed ? ChatTokens.danger : ChatTokens.accent, 40)

            Behavior on opacity { SoftAnimation { } }
        }
        contentItem: Item {
            Rectangle {
                anchors.fill: parent
                radius: width / 2
                color: Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(ChatTokens.accent, 24))
            }
            Text {
                anchors.centerIn: parent
                visible: stored.status !== Image.Ready && chosen.status !== Image.Ready
                text: RoomFace.initials(root.title)
                textFormat: Text.PlainText
                font: Theme.font(30, 800)
                color: ChatTokens.accent
                Accessible.ignored: true
            }
            RoundImage {
                id: stored
                anchors.fill: parent
                visible: chosen.status !== Image.Ready
                radius: width / 2
                source: root.avatar ? Pictures.stored(root.avatar) : ""
            }
            RoundImage {
                id: chosen
                anchors.fill: parent
                radius: width / 2
                source: root.picture.file
            }
            Rectangle {
                anchors.fill: parent
                radius: width / 2
                color: Theme.alpha("black", root.isUploading ? 110 : 90)
                opacity: root.isUploading || button.hovered ? 1 : 0

                Behavior on opacity {
                    NumberAnimation { duration: Theme.duration(130) }
                }
                Column {
                    anchors.centerIn: parent
                    visible: root.isUploading
                    spacing: 2

                    ProgressRing {
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: 32
                        height: 32
                        color: "white"
                        spinning: !root.picture.progress
                        value: root.picture.progress
                    }
                    Text {
                        anchors.horizontalCenter: parent.horizontalCenter
                        visible: root.picture.progress > 0
                        text: App.digits(Math.round(100 * root.picture.progress)) + App.text("٪", "%")
                        font: Theme.font(10, 800)
                        color: "white"
                    }
                }
                Column {
                    anchors.centerIn: parent
                    visible: !root.isUploading

                    AppIcon {
                        anchors.horizontalCenter: parent.horizontalCenter
                        icon: "photo_camera_rounded"
                        size: 22
                        color: "white"
                    }
                    Text {
                        anchors.horizontalCenter: parent.horizontalCenter
                        text: App.text("تغییر", "Change")
                        font: Theme.font(12, 700)
                        color: "white"
                    }
                }
            }
            Rectangle {
                anchors.fill: parent
                radius: width / 2
                color: "transparent"
                border.width: root.hasFailed || root.isUploaded || button.hovered ? 2.5 : 1.5
                border.color: root.hasFailed ? ChatTokens.danger : root.isUploaded ? ChatTokens.accent
                            : button.hovered ? Theme.alpha(ChatTokens.accent, 180) : Theme.outline

                Behavior on border.color {
                    ColorAnimation { duration: Theme.duration(220) }
                }
            }
            Rectangle {
                anchors { right: parent.right; bottom: parent.bottom }
                width: 28
                height: 28
                radius: 14
                visible: !root.isUploading
                scale: button.hovered ? 1.1 : 1
                color: root.hasFailed ? ChatTokens.danger : root.isUploaded ? ChatTokens.success : ChatTokens.accent
                border.width: 2.5
                border.color: Theme.surfaceContainerHighest

                Behavior on scale {
                    NumberAnimation { duration: Theme.duration(130) }
                }
                AppIcon {
                    anchors.centerIn: parent
                    icon: root.hasFailed ? "alert" : root.isUploaded ? "check" : "photo_camera_rounded"
                    size: 14
                    color: "white"
                }
            }
            Ink {
                anchors.fill: parent
                control: button
                color: ChatTokens.accent
                radius: width / 2
            }
        }
    }
    Label {
        id: note
        width: parent.width
        text: root.hasFailed ? App.text("بارگذاری تصویر ناموفق بود. دوباره تلاش کنید.", "The picture's upload failed. Try again.")
            : root.isUploaded ? App.text("تصویر تازه آماده ذخیره است", "The new picture is ready to be saved") : root.hint
        font: Theme.bodySmall
        color: root.hasFailed ? ChatTokens.danger : root.isUploaded ? Theme.readable(ChatTokens.success) : Theme.onSurfaceVariant
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        Accessible.role: root.hasFailed || root.isUploaded ? Accessible.AlertMessage : Accessible.StaticText
    }
}
