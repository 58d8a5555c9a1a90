import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.ImageEditor

// Covers the editor while the picture is being read or saved, and when it can't be read.
Rectangle {
    id: root

    required property int phase

    readonly property bool isUnreadable: phase === ImageEditing.Unreadable

    signal dismissed

    visible: phase !== ImageEditing.Editing && phase !== ImageEditing.Closed
    color: phase === ImageEditing.Saving ? Qt.alpha(EditorColors.ground, 0.8) : EditorColors.ground

    // Keeps presses from the editor below.
    MouseArea {
        anchors.fill: parent
        hoverEnabled: true
    }
    Column {
        anchors.centerIn: parent
        width: Math.min(parent.width - 48, 320)
        spacing: 12

        ProgressRing {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: !root.isUnreadable
            spinning: visible
            width: 40
            height: 40
            color: EditorColors.accent
        }
        AppIcon {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: root.isUnreadable
            icon: "broken_image_rounded"
            size: 48
            color: EditorColors.quietInk
        }
        Label {
            width: parent.width
            text: root.isUnreadable ? "این تصویر باز نشد" : root.phase === ImageEditing.Saving ? "در حال اعمال تغییرات" : "آماده‌سازی ویرایشگر"
            font: Theme.font(16, 700)
            color: EditorColors.ink
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
        Label {
            width: parent.width
            text: root.isUnreadable ? "فایل خراب است یا قالب آن با نامش نمی‌خواند." : "لطفاً صبر کنید…"
            font: Theme.font(13)
            color: EditorColors.quietInk
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
        QuestionButton {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: root.isUnreadable
            text: "بازگشت"
            onClicked: root.dismissed()
        }
    }
}
